namespace Lampway;

/// <summary>Reads and writes the online database: the player's record, backups and tournament battles, and a log of purchases.</summary>
public partial class FirebaseRDB : RootService<FirebaseRDB>
{
    public const string Players = "users", Block = "block", League = "rank";

    /// <summary>The text that tells the player that the server has nothing for an id.</summary>
    public const string NoSuchId = "ID cant found";

    /// <summary>The signed-in player's record on the server. Updated whenever it changes there; empty if nobody is signed in.</summary>
    public UserTournamentModel currUserTournament { get; } = new();

    /// <summary>Called when the player's record has changed on the server.</summary>
    public event Action? RecordChanged;

    readonly Request<Reply<DataSnapshot>> _reading = new();
    IDisposable? _watching;
    bool _isRecordRead;
    string _watched = "";

    static IRealtimeDatabase Database => Backend.Get<IRealtimeDatabase>();
    static string UserId => Auth.Instance.GetUserId();

    public override void Started() => EventManager.OnUserInfoChange += Follow;

    /// <summary>Reads the player's record from the server. A new account gets one.</summary>
    /// <param name="callback">Gets false if the record can't be read. Not called if a newer request or another player has come first.</param>
    public void GetUserData(Action<bool>? callback = null)
    {
        var id = UserId;
        Database.Read($"{Players}/{id}", _reading.Begin(reply =>
        {
            if (id != UserId)
                return;   // another player has signed in meanwhile

            if (reply.Value != null)
            {
                Take(reply.Value);
                if (HasUnheardReceipt)
                    ClaimReward();   // grants nothing again, but tells the server that the reward has been paid
                PlayerService.Instance.TakeOverName();
            }
            else if (reply.Status == ReplyStatus.NotFound)
            {
                Auth.Instance.AddNewInfoUser();
            }
            callback?.Invoke(reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound);
        }));
    }

    /// <summary>Writes the player's name, country, balances and so on to the server.</summary>
    public void UpdateUserData(Action<bool>? cbStatus = null)
    {
        if (UserId == "")
        {
            Log.Info("Missing UID");
            cbStatus?.Invoke(false);
            return;
        }
        Database.Update(currUserTournament.DataFirebase($"{Players}/{UserId}"), isWritten => cbStatus?.Invoke(isWritten));
    }

    /// <summary>Bars a player from the tournament, or lets them in again. Only test builds may do that.</summary>
    /// <param name="callback">Called with true if the player is barred now.</param>
    public void BlockUserByID(string id, bool isBlock, Action<bool> callback)
    {
        if (!IsId(id))
        {
            PopUpUtils.ShowNotifyPopup(id == "" ? "ID cant be null" : NoSuchId);
            return;
        }

        Database.Update(new Dictionary<string, string?> { [$"{Players}/{id}/{Block}"] = isBlock ? "true" : "false" }, isWritten =>
        {
            if (isWritten)
                currUserTournament.block = isBlock;
            PopUpUtils.ShowNotifyPopup(!isWritten ? "Something wrong, try again" : isBlock ? "Blocked" : "UnBlocked");
            callback(currUserTournament.block);
        });
    }

    /// <summary>True if the id consists of letters and digits. With other characters, it could lead to a different path in the database.</summary>
    static bool IsId(string id) => id != "" && id.All(char.IsAsciiLetterOrDigit);

    void Follow()
    {
        if (_watched == UserId)
            return;   // still the same account, perhaps with a new name

        _watching?.Dispose();
        currUserTournament.ClearData();
        _isRecordRead = false;
        _watched = UserId;
        _watching = _watched == "" ? null : Database.Watch($"{Players}/{_watched}", data =>
        {
            Take(data);
            if (HasUnheardReceipt)
                currUserTournament.SetPaid();
            RecordChanged?.Invoke();
        });
    }

    void Take(DataSnapshot record)
    {
        currUserTournament.SetData(record);
        _isRecordRead = true;
    }
}
