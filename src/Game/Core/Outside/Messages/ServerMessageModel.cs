namespace Lampway;

/// <summary>A set of answer codes of a server. Sets use the same numbers for different things.</summary>
public interface IServerMessage
{
    /// <summary>The beginning of the keys of its texts. The code completes it.</summary>
    static abstract string Texts { get; }
}

/// <summary>The codes of <see cref="ServerMessageKey"/>.</summary>
public sealed class ServerMessageModel : IServerMessage
{
    public static string Texts => LocalizeKey.SERVER_MESSAGE_KEY_FORMAT;
}

/// <summary>The codes of <see cref="GiftCodeServerMessageKey"/>.</summary>
public sealed class GiftCodeServerMessageModel : IServerMessage
{
    public static string Texts => LocalizeKey.GIFTCODE_SERVER_MESSAGE_KEY_FORMAT;
}
