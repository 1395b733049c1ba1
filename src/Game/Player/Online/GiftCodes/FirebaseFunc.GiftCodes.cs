namespace Lampway;

// Gift codes are judged by the server.
public partial class FirebaseFunc
{
    public const string GiftCodeFunction = "giftcode-activeGiftCode", GiftGrantedFunction = "giftcode-granted";

    /// <summary>Answers with the gifts, each a map of its own, or with what the server has against the code. Of a lost answer there is another.</summary>
    public void ActiveGiftCode(string code, Action<Reply<CloudMap>> callback) => Backend.Get<ICloudFunctions>().Call(GiftCodeFunction, PayloadOf(code), callback);

    /// <summary>From now on the server refuses that code to this player.</summary>
    public void TellGiftGranted(string code) => Backend.Get<ICloudFunctions>().Call(GiftGrantedFunction, PayloadOf(code), reply =>
        Log.Info($"[GiftCode] The server knows that the code is granted: {reply.Status}"));

    static CloudMap PayloadOf(string code) => new()
    {
        ["user_id"] = Auth.Instance.GetUserId(),
        ["code"] = code,
        ["username"] = FirebaseRDB.Instance.currUserTournament.userName,
        ["login_provider"] = GameClient.Instance.AuthProvider,
    };
}
