using Newtonsoft.Json;

namespace Lampway;

/// <summary>A server's answer, of which the player is told only the meaning of its code. Each kind has codes of its own.</summary>
public interface IServerMessage
{
    int Code { get; }
}

public class ServerMessageModel : IServerMessage
{
    [JsonProperty("code")] public int Code { get; init; }

    public ServerMessageKey Key => (ServerMessageKey)Code;
}

public class GiftCodeServerMessageModel : IServerMessage
{
    [JsonProperty("code")] public int Code { get; init; }

    public GiftCodeServerMessageKey Key => (GiftCodeServerMessageKey)Code;
}
