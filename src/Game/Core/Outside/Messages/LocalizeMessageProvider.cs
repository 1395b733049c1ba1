namespace Lampway;

/// <summary>Puts a server's result into the player's language. A code without a text of its own is a plain error.</summary>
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
