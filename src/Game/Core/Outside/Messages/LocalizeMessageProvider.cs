namespace Lampway;

/// <summary>Translates a server's answer code into the player's language. A code without its own text gives a general error message.</summary>
public class LocalizeMessageProvider
{
    [Kept] public string GetServerMessage(ServerMessageKey key) => GetServerMessage<ServerMessageModel>((int)key);

    public string GetServerMessage<T>(int code) where T : IServerMessage
    {
        var key = T.Texts + code;
        return TextTable.Of(World.Current.Content.Files, Languages.English)?.Find(key) == null ? DefaultMessage() : LocalizeUtils.GetText(key);
    }

    public string DefaultMessage() => LocalizeUtils.GetText(LocalizeKey.SOCIAL_ERROR);
}
