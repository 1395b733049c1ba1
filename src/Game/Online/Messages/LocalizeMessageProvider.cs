/*
 * Turns a result code, given directly or inside a JSON response, into a text key and looks that
 * up, with DefaultMessage for a code without a text or JSON that can't be parsed.
 */
using Newtonsoft.Json;

namespace Lampway;

/// <summary>Puts a server's result into the player's language. A code without a text of its own is a plain error.</summary>
public class LocalizeMessageProvider
{
    public string GetServerMessage(ServerMessageKey key) => GetServerMessage<ServerMessageModel>((int)key);

    public string GetServerMessage<T>(int code) where T : IServerMessage
    {
        var key = (typeof(T) == typeof(ServerMessageModel) ? LocalizeKey.SERVER_MESSAGE_KEY_FORMAT : LocalizeKey.GIFTCODE_SERVER_MESSAGE_KEY_FORMAT) + code;
        // The English table decides whether the code has a text; the text itself comes from
        // LocalizeUtils.
        return TextTable.Of(World.Current.Content.Files, Languages.English)?.Find(key) == null ? DefaultMessage() : LocalizeUtils.GetText(key);
    }

    public string GetServerMessageFromeServerResponse<T>(string response) where T : IServerMessage
    {
        try
        {
            // The JSON text "null" parses without an exception, yet gives no answer.
            return JsonConvert.DeserializeObject<T>(response) is { } answer ? GetServerMessage<T>(answer.Code) : DefaultMessage();
        }
        catch (JsonException)
        {
            return DefaultMessage();
        }
    }

    public string DefaultMessage() => LocalizeUtils.GetText(LocalizeKey.SOCIAL_ERROR);
}
