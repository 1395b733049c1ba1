namespace Lampway;

// The server's gift codes: it decides whether a code is valid, and is told when the gifts were granted.
public partial class FirebaseFunc
{
    public const string GiftCodeFunction = "giftcode-activeGiftCode", GiftGrantedFunction = "giftcode-granted";

    /// <summary>Redeems a gift code. The reply has the gifts, or why the code is refused. If it is lost, the code can be sent again.</summary>
    public void ActiveGiftCode(string code, Action<Reply<CloudMap>> callback) => Backend.Get<ICloudFunctions>().Call(GiftCodeFunction, PayloadOf(code), callback);

    /// <summary>Tells the server that the gift was granted. After that, it refuses the code to this player.</summary>
    public void TellGiftGranted(string code) => Backend.Get<ICloudFunctions>().Call(GiftGrantedFunction, PayloadOf(code), reply =>
        Log.Info($"[GiftCode] Telling the server that a code's gifts were granted: {reply.Status}. Every sign-in tells it again"));

    static CloudMap PayloadOf(string code) => new()
    {
        ["user_id"] = Auth.Instance.GetUserId(),
        ["code"] = code,
        ["username"] = FirebaseRDB.Instance.currUserTournament.userName,
        ["login_provider"] = GameClient.Instance.AuthProvider,
    };
}
