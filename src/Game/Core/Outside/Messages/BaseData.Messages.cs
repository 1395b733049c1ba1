namespace Lampway;

// Finds the messages for the answer codes of servers.
public sealed partial class BaseData
{
    readonly LocalizeMessageProvider _messageProvider = new();

    [Kept] public string GetServerMessage(ServerMessageKey key) => _messageProvider.GetServerMessage(key);

    public string GetServerMessage<T>(int code) where T : IServerMessage => _messageProvider.GetServerMessage<T>(code);
}
