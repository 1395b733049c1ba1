namespace Lampway;

/// <summary>Keeps the player's public record, his backups and his purchases in the hosted database.</summary>
public partial class FirebaseRDB : RootService<FirebaseRDB>
{
    public const string Players = "users", Block = "block", League = "rank";

    /// <summary>What a player is told whose backup isn't there.</summary>
    public const string NoSuchId = "ID cant found";

    /// <summary>Of whoever is signed in; it follows every change on the server.</summary>
    public UserTournamentModel currUserTournament { get; } = new();

    /// <summary>The server has other news of the player than before.</summary>
    public event Action? RecordChanged;

    IDisposable? _watching;
    int _reads;
    bool _isRecordRead;
    string _watched = "";

    static IRealtimeDatabase Database => Backend.Get<IRealtimeDatabase>();
    static string UserId => Auth.Instance.GetUserId();

    public override void Started() => EventManager.OnUserInfoChange += Follow;

    /// <summary>Reads the public record; an account that is new gets one.</summary>
    /// <param name="callback">False if there is no answer.</param>
    public void GetUserData(Action<bool>? callback = null)
    {
        var id = UserId;
        var turn = ++_reads;
        Database.Read($"{Players}/{id}", reply =>
        {
            if (id != UserId || turn != _reads)
                return;   // somebody else has signed in meanwhile, or it was asked for again

            if (reply.Value != null)
            {
                Take(reply.Value);
                if (HasUnheardReceipt)
                    ClaimReward();   // brings nothing more, but tells the server again
                PlayerService.Instance.TakeOverName();
            }
            else if (reply.Status == ReplyStatus.NotFound)
            {
                Auth.Instance.AddNewInfoUser();
            }
            callback?.Invoke(reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound);
        });
    }

    /// <summary>Makes public what the record says now.</summary>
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

    /// <summary>Bars a player from the tournament, or lets him in again. Only a test build may.</summary>
    /// <param name="callback">Hears whether he is barred now.</param>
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

    /// <summary>Anything else would lead to another path.</summary>
    static bool IsId(string id) => id != "" && id.All(char.IsAsciiLetterOrDigit);

    void Follow()
    {
        if (_watched == UserId)
            return;   // only his name has changed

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
