namespace Lampway;

/// <summary>A family of results that servers answer with. Each has codes of its own, of which the player is told only the meaning.</summary>
public interface IServerMessage
{
    /// <summary>The keys of its texts, without the code at their end.</summary>
    static abstract string Texts { get; }
}

/// <summary>The codes are those of <see cref="ServerMessageKey"/>.</summary>
public sealed class ServerMessageModel : IServerMessage
{
    public static string Texts => LocalizeKey.SERVER_MESSAGE_KEY_FORMAT;
}

/// <summary>The codes are those of <see cref="GiftCodeServerMessageKey"/>.</summary>
public sealed class GiftCodeServerMessageModel : IServerMessage
{
    public static string Texts => LocalizeKey.GIFTCODE_SERVER_MESSAGE_KEY_FORMAT;
}
