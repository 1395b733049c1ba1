namespace Lampway;

/// <summary>The cloud functions that the local services offer, by name.</summary>
public sealed class LocalFunctions(LocalBackend backend) : ICloudFunctions
{
    readonly Dictionary<string, Func<CloudMap, Reply<CloudMap>>> _functions = [];

    /// <summary>Takes the place of an earlier function of that name.</summary>
    public void Offer(string name, Func<CloudMap, Reply<CloudMap>> function) => _functions[name] = function;

    public void Call(string name, CloudMap payload, Action<Reply<CloudMap>> replied) =>
        backend.Answer(() => _functions.TryGetValue(name, out var function) ? function(payload) : new(null, ReplyStatus.NotFound), replied);
}
