namespace Lampway;

/// <summary>A set of answer codes of a server. Sets use the same numbers for different things.</summary>
public interface IServerMessage
{
    /// <summary>The beginning of the text keys of the messages for these codes. The code's number follows.</summary>
    static abstract string Texts { get; }
}

/// <summary>Stands for the codes of <see cref="ServerMessageKey"/> where a method must be told which set a number belongs to.</summary>
public sealed class ServerMessageModel : IServerMessage
{
    public static string Texts => LocalizeKey.SERVER_MESSAGE_KEY_FORMAT;
}

/// <summary>Stands for the codes of <see cref="GiftCodeServerMessageKey"/> where a method must be told which set a number belongs to.</summary>
public sealed class GiftCodeServerMessageModel : IServerMessage
{
    public static string Texts => LocalizeKey.GIFTCODE_SERVER_MESSAGE_KEY_FORMAT;
}
