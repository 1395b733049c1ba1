namespace Lampway;

// Sends gift codes to the server, which decides whether they are valid.
public partial class FirebaseFunc
{
    public const string GiftCodeFunction = "giftcode-activeGiftCode", GiftGrantedFunction = "giftcode-granted";

    /// <summary>Redeems a gift code. The reply has the gifts, or the reason for refusing the code. If it is lost, the code can be sent again.</summary>
    public void ActiveGiftCode(string code, Action<Reply<CloudMap>> callback) => Backend.Get<ICloudFunctions>().Call(GiftCodeFunction, PayloadOf(code), callback);

    /// <summary>Tells the server that the gift was granted. After that, it refuses the code to this player.</summary>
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
