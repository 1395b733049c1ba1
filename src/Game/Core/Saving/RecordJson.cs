using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>Marks a member that is saved, but not changed when a save is loaded.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotReadBackAttribute : Attribute;

/// <summary>Marks a list or map of items that the tables define. Loading a save only fills each item from the saved one with its id.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FilledByIdAttribute : Attribute;

/// <summary>Converts records to text and back. A null in the text counts as missing, but in a list or map of numbers it makes reading fail.</summary>
public static class RecordJson
{
    static readonly RecordContracts Contracts = new();
    static readonly JsonSerializerSettings Writing = new() { ContractResolver = Contracts };
    static readonly JsonSerializerSettings Reading = new() { ContractResolver = Contracts, NullValueHandling = NullValueHandling.Ignore };

    public static string Write(object record) => JsonConvert.SerializeObject(record, Writing);

    /// <summary>Reads a record from JSON text; null if the text is empty. Throws if the text can't be read as this class.</summary>
    public static object? Read(string text, Type type) => text == "" ? null
        : JsonConvert.DeserializeObject(text, type, Reading) ?? throw new JsonSerializationException($"The text holds no {type.Name}");

    /// <summary>True if the text has members or entries that saving the record would lose, for example because a newer version wrote them.</summary>
    public static bool HoldsMore(string text, object record) => text != "" && Write(record) is var kept && kept != text && HoldsMore(JToken.Parse(text), JToken.Parse(kept));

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
            BaseItem.Merge(items.Of(into), items.Of(stored));
        else
            Copy(member, stored, into);
    }

    static bool HoldsMore(JToken? stored, JToken? kept) => (stored, kept) switch
    {
        (null or { Type: JTokenType.Null }, _) => false,
        (_, null) => true,
        (JObject members, JObject) => members.Properties().Any(member => HoldsMore(member.Value, kept[member.Name])),
        (JArray entries, JArray) => entries.Where(it => it.Type != JTokenType.Null).Index().Any(entry => HoldsMore(entry.Item, kept.ElementAtOrDefault(entry.Index))),
        _ => false,
    };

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

    sealed class ItemsById(MemberInfo member) : ReflectionValueProvider(member)
    {
        public IEnumerable<BaseItem> Of(object record) => GetValue(record) switch
        {
            IDictionary map => map.Values.Cast<BaseItem>(),
            var list => (IEnumerable<BaseItem>)list!,
        };
    }
}
