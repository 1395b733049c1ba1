using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>Marks a member that is saved, but not changed when a save is loaded.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotReadBackAttribute : Attribute;

/// <summary>
/// Marks a list or map of items that the tables define. Loading a save only fills each item from the saved one with its id. Saved items without one
/// here, such as a newer version's, are saved again.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FilledByIdAttribute : Attribute;

/// <summary>
/// Converts records to text and back. A null in the text counts as missing, but in a list or map of numbers it makes reading fail. Members that the
/// record's class doesn't have stay with the record and are written again, because a newer version of the game may need them.
/// </summary>
public static class RecordJson
{
    static readonly RecordContracts Contracts = new();
    static readonly JsonSerializerSettings Writing = new() { ContractResolver = Contracts };
    static readonly JsonSerializerSettings Reading = new() { ContractResolver = Contracts, NullValueHandling = NullValueHandling.Ignore, DateParseHandling = DateParseHandling.None };

    /// <summary>By record, the members of its text that its class doesn't have.</summary>
    static readonly PerWorld<ConditionalWeakTable<object, JObject>> Unknown = new(() => []);

    public static string Write(object record) => JsonConvert.SerializeObject(record, Writing);

    /// <summary>Reads a record from JSON text; null if the text is empty. Throws if the text can't be read as this class.</summary>
    public static object? Read(string text, Type type) => text == "" ? null
        : JsonConvert.DeserializeObject(text, type, Reading) ?? throw new JsonSerializationException($"The text holds no {type.Name}");

    /// <summary>The members of a record that are saved.</summary>
    public static IEnumerable<JsonProperty> MembersOf(object record) =>
        ((JsonObjectContract)Contracts.ResolveContract(record.GetType())).Properties.Where(member => !member.Ignored);

    /// <summary>Copies one member to a record of the same class, unless it is get-only or has a <see cref="NotReadBackAttribute"/>.</summary>
    public static void Copy(JsonProperty member, object from, object to)
    {
        if (member.Writable)
            member.ValueProvider!.SetValue(to, member.ValueProvider.GetValue(from));
    }

    /// <summary>
    /// Copies one member from a save, unless <see cref="Copy"/> would skip it. With a <see cref="FilledByIdAttribute"/>, only fills the items that
    /// are there.
    /// </summary>
    public static void Insert(JsonProperty member, object stored, object into)
    {
        if (member.ValueProvider is ItemsById items)
            items.Fill(into, stored);
        else
            Copy(member, stored, into);
    }

    /// <summary>The members of a record's text that its class doesn't have. They are written with the record, as they stand here.</summary>
    public static JObject UnknownIn(object record) => Unknown.Value.GetOrAdd(record, _ => []);

    /// <summary>Replaces the unknown members of a record by those of another one.</summary>
    public static void CopyUnknown(object from, object to)
    {
        var unknown = Unknown.Value;
        unknown.Remove(to);
        if (unknown.TryGetValue(from, out var members))
            unknown.Add(to, members);
    }

    sealed class RecordContracts : DefaultContractResolver
    {
        // Uses plain reflection. The usual compiled code for each member would cost more time at the first load than it ever saves.
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) =>
            member.IsDefined(typeof(FilledByIdAttribute)) ? new ItemsById(member) : new ReflectionValueProvider(member);

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            if (member.IsDefined(typeof(NotReadBackAttribute)))
            {
                property.Writable = false;
                property.ObjectCreationHandling = ObjectCreationHandling.Replace;
            }
            return property;
        }

        protected override JsonObjectContract CreateObjectContract(Type objectType)
        {
            var contract = base.CreateObjectContract(objectType);
            contract.ExtensionDataValueType = typeof(JToken);
            contract.ExtensionDataSetter = (record, name, value) =>
            {
                if (contract.Properties.GetClosestMatchProperty(name) is null or { Ignored: true })   // members that aren't read back come here, too
                    UnknownIn(record)[name] = (JToken?)value;
            };
            contract.ExtensionDataGetter = record =>
                Unknown.Value.TryGetValue(record, out var members) ? members.Properties().Select(it => KeyValuePair.Create<object, object>(it.Name, it.Value)) : null;
            return contract;
        }

        protected override JsonContract CreateContract(Type objectType)
        {
            var contract = base.CreateContract(objectType);
            if (contract is JsonArrayContract or JsonDictionaryContract)
                contract.OnDeserializedCallbacks.Add((collection, _) => RemoveNulls(collection));
            return contract;
        }

        static void RemoveNulls(object collection)
        {
            if (collection is IDictionary map)
                map.Keys.Cast<object>().Where(key => map[key] == null).ToList().ForEach(map.Remove);
            while (collection is IList list && list.Contains(null))
                list.Remove(null);
        }
    }

    /// <summary>Gets a list or map of items as it is saved: with the items that only a newer version's tables define.</summary>
    sealed class ItemsById(MemberInfo member) : ReflectionValueProvider(member), IValueProvider
    {
        /// <summary>By list or map, the saved items for which it has none.</summary>
        static readonly PerWorld<ConditionalWeakTable<object, List<BaseItem>>> Others = new(() => []);

        public new object? GetValue(object record)
        {
            var items = base.GetValue(record);
            if (items == null || !Others.Value.TryGetValue(items, out var others))
                return items;

            var all = Activator.CreateInstance(items.GetType())!;
            foreach (var item in (IEnumerable<BaseItem>)[.. In(items), .. others])
            {
                if (all is IDictionary map)
                    map[item.Id] = item;
                else
                    ((IList)all).Add(item);
            }
            return all;
        }

        public void Fill(object record, object stored)
        {
            var items = base.GetValue(record)!;
            var saved = In(GetValue(stored)!).ToList();
            BaseItem.Merge(In(items), saved);

            Others.Value.Remove(items);
            var known = In(items).Select(it => it.Id).ToHashSet();
            if (saved.FindAll(it => !known.Contains(it.Id)) is { Count: > 0 } others)
                Others.Value.Add(items, others);
        }

        static IEnumerable<BaseItem> In(object items) => items is IDictionary map ? map.Values.Cast<BaseItem>() : (IEnumerable<BaseItem>)items;
    }
}
