using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>Stands in the saved text, but a load leaves it as it is.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotReadBackAttribute : Attribute;

/// <summary>Items whose number the tables set: a load makes none and loses none, but fills each from the stored one of its id.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FilledByIdAttribute : Attribute;

/// <summary>Turns a saved record into its text and back. A stored null counts as left out, as a member and inside a list or map.</summary>
public static class RecordJson
{
    static readonly RecordContracts Contracts = new();
    static readonly JsonSerializerSettings Writing = new() { ContractResolver = Contracts };
    static readonly JsonSerializerSettings Reading = new() { ContractResolver = Contracts, NullValueHandling = NullValueHandling.Ignore };

    public static string Write(object record) => JsonConvert.SerializeObject(record, Writing);

    /// <summary>Null for an empty text; throws for one that holds nothing of that class.</summary>
    public static object? Read(string text, Type type) => text == "" ? null
        : JsonConvert.DeserializeObject(text, type, Reading) ?? throw new JsonSerializationException($"It holds no {type.Name}");

    /// <summary>Whether the text has members or entries that the record read from it wouldn't write again, as that of a newer version does.</summary>
    public static bool HoldsMore(string text, object record) => text != "" && Write(record) is var kept && kept != text && HoldsMore(JToken.Parse(text), JToken.Parse(kept));

    /// <summary>The members that stand in the record's text.</summary>
    public static IEnumerable<JsonProperty> MembersOf(object record) =>
        ((JsonObjectContract)Contracts.ResolveContract(record.GetType())).Properties.Where(member => !member.Ignored);

    /// <summary>Gives a record that member of another of its class.</summary>
    public static void Copy(JsonProperty member, object from, object to)
    {
        if (member.Writable)
            member.ValueProvider!.SetValue(to, member.ValueProvider.GetValue(from));
    }

    /// <summary>The same with what was stored.</summary>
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
        // Compiles no code for each member: that would cost the first load more than it ever saves.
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
