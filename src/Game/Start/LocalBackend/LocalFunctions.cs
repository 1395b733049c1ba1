namespace Lampway;

/// <summary>The cloud functions that the local services offer, by name.</summary>
public sealed class LocalFunctions(LocalBackend backend) : ICloudFunctions
{
    readonly Dictionary<string, Func<CloudMap, (Reply<CloudMap> Reply, Task Noted)>> _functions = [];

    /// <summary>Adds a cloud function, or replaces the one of that name.</summary>
    public void Offer(string name, Func<CloudMap, Reply<CloudMap>> function) => Offer(name, payload => (function(payload), Task.CompletedTask));

    /// <summary>Adds a cloud function whose reply waits until the disk has saved its changes.</summary>
    public void Offer(string name, Func<CloudMap, (Reply<CloudMap> Reply, Task Noted)> function) => _functions[name] = function;

    public void Call(string name, CloudMap payload, Action<Reply<CloudMap>> replied)
    {
        var reply = new Reply<CloudMap>();
        var failure = ReplyStatus.Unavailable;
        backend.Answer(() =>
        {
            (reply, var noted) = _functions.TryGetValue(name, out var function) ? function(payload) : (new(null, ReplyStatus.NotFound), Task.CompletedTask);
            failure = ReplyStatus.Internal;   // the request got through, so only the disk can fail now
            return noted;
        }, isNoted => replied(isNoted ? reply : new(null, failure)));
    }
}
