using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>Turns a saved record into its text and back.</summary>
public static class RecordJson
{
    static readonly PlainReflection Contracts = new();
    static readonly JsonSerializerSettings Writing = new() { ContractResolver = Contracts };

    // A stored null counts as a missing member, so no list of a record is ever gone.
    static readonly JsonSerializerSettings Reading = new() { ContractResolver = Contracts, NullValueHandling = NullValueHandling.Ignore };

    public static string Write(object record) => JsonConvert.SerializeObject(record, Writing);

    /// <summary>Null for an empty text; throws for one that holds nothing of that class.</summary>
    public static object? Read(string text, Type type) => text == "" ? null : JsonConvert.DeserializeObject(text, type, Reading);

    /// <summary>Compiles no code for each member: that would cost the first load more than it ever saves.</summary>
    sealed class PlainReflection : DefaultContractResolver
    {
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
    }
}
