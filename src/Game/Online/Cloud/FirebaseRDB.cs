namespace Lampway;

/// <summary>The hosted database: a tree of texts, reached by paths such as <c>users-backup/id</c>.</summary>
public interface IRealtimeDatabase
{
    void Read(string path, Action<Reply<string>> replied);

    /// <summary>Sets all of the paths or none.</summary>
    void Update(IReadOnlyDictionary<string, string> texts, Action<bool> isWritten);

    /// <summary>A name that no other entry has.</summary>
    string NewKey();
}

public enum BackUpType { AUTO, MANUAL }

/// <summary>Keeps a backup of the profile in the database, and brings it back.</summary>
public class FirebaseRDB : RootService<FirebaseRDB>
{
    public const string Descriptions = "users-backup-description", PurchaseLog = "users-log";

    const string Backups = "users-backup", Players = "users";
    const string NotInIds = "/.#$[]";   // they would lead to another path
    const float AutoSaveSeconds = 10;

    double _nextAutoSave = -1;
    string _occasion = "";

    static IRealtimeDatabase Database => Backend.Get<IRealtimeDatabase>();

    /// <summary>At most every ten seconds, and not before the player has something to lose. One that comes too early is made up for.</summary>
    public void AutoSaveToCloud(string description)
    {
        _occasion = description;
        AutoSaveToCloud();
    }

    void AutoSaveToCloud()
    {
        if (!BaseUser.Instance.InfoData.CheckUnlockMap(ConfigStatics.REQUIRED_MAP_TO_BACK_UP))
            return;

        if (CheckTimeSaveToCloud())
            SaveToCloud(BackUpType.AUTO, _occasion);
        else
            InvokeProxy.Iinvoke.Invoke(this, AutoSaveToCloud, (float)(_nextAutoSave - World.Clock.Now) + 1);
    }

    public void SaveToCloud(BackUpType type, string description, Action<bool>? callback = null)
    {
        if (type == BackUpType.AUTO && !Auth.IsUserLoggedIn)
            return;

        // A profile that isn't loaded is empty, and must not replace the backup.
        var (user, id) = (BaseUser.Instance, Auth.Instance.GetUserId());
        if (!user.IsDataLoaded || id == "")
        {
            callback?.Invoke(false);
            return;
        }

        var payload = StringCompressor.CompressString(user.GetDataCloud());
        var entry = $"{Descriptions}/{id}/{Database.NewKey()}";
        Log.Info($"[SAVE TO CLOUD] {payload.Length} letters: {description}");
        Database.Update(new Dictionary<string, string>
        {
            [$"{Backups}/{id}"] = payload,
            [$"{entry}/description"] = description,
            [$"{entry}/create-time"] = FirebaseFunc.Instance.TimeServerString,
        }, isWritten => callback?.Invoke(isWritten));
    }

    /// <summary>For whoever helps a player that misses something he has paid for.</summary>
    public void LogIAPTransaction(StorePurchase purchase)
    {
        if (LockScene.Instance.IsIgnoreTracking())
            return;

        var entry = $"{PurchaseLog}/{Database.NewKey()}";
        Database.Update(new Dictionary<string, string>
        {
            [$"{entry}/create-time"] = FirebaseFunc.Instance.TimeServerString,
            [$"{entry}/uid"] = Auth.Instance.GetUserId(),
            [$"{entry}/data"] = $"{purchase.ProductId} v{LockScene.Instance.version}({LockScene.Instance.VersionCode})",
            [$"{entry}/orderId"] = purchase.Id,
        }, isWritten => Log.Info($"[IAP] {purchase.ProductId} stands in the log of purchases: {isWritten}"));
    }

    public void RestoreFromClound(Action<bool> resultRestore) => Run(LoadUserDataByID(Auth.Instance.GetUserId(), resultRestore));

    /// <summary>Replaces the profile by the backup of that player. If that fails, nothing has changed and the player has been told why.</summary>
    public IEnumerable<Wait> LoadUserDataByID(string id, Action<bool> callback)
    {
        Reply<string>? reply = null;
        if (id == "" || id.Any(NotInIds.Contains))
            reply = new(null, ReplyStatus.NotFound);
        else
            Database.Read($"{Backups}/{id}", it => reply = it);

        // An answer that comes later would pull the profile from under a player who has gone on.
        yield return Patience.Until(() => reply != null);

        var failure = reply switch
        {
            _ when id == "" => "ID cant be null",
            { Status: ReplyStatus.NotFound } => "ID cant found",
            { Value: "" } => LocalizeUtils.GetText(LocalizeKey.SOCIAL_DATA_EMPTY),
            { Value: { } payload } => Restore(payload) ? null : LocalizeUtils.GetText(LocalizeKey.SOCIAL_ERROR),
            _ => LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET),
        };
        if (failure != null)
            PopUpUtils.ShowNotifyPopup(failure);
        callback(failure == null);
    }

    bool CheckTimeSaveToCloud()
    {
        if (World.Clock.Now <= _nextAutoSave)
            return false;

        _nextAutoSave = World.Clock.Now + AutoSaveSeconds;
        BaseUser.Instance.EventData.AddStackSaveData();
        return true;
    }

    bool Restore(string payload)
    {
        var (restoresToday, name) = (BaseUser.Instance.Daily.BackupRestore.number_restore, BaseUser.Instance.UserInfoData.name);
        if (Unpack(payload) is not { } text || !BaseUser.Instance.SetDataFromCloud(text))
            return false;

        if (BaseUser.Instance.UserInfoData.name != name)
            PublishName();
        var day = BaseUser.Instance.Daily;
        day.BackupRestore.IncreaseRestoreNumber(restoresToday);
        day.AddStackSaveData();
        World.Guard(this, EventManager.RestoreData);
        World.Settings.Save();
        return true;
    }

    /// <summary>To where other players read it.</summary>
    static void PublishName()
    {
        var (id, name) = (Auth.Instance.GetUserId(), BaseUser.Instance.UserInfoData.name);
        if (id != "" && !string.IsNullOrWhiteSpace(name))
            Database.Update(new Dictionary<string, string> { [$"{Players}/{id}/username"] = name }, isWritten => Log.Info($"[CLOUD] The restored name is public: {isWritten}"));
    }

    static string? Unpack(string payload)
    {
        try
        {
            return StringCompressor.DecompressString(payload);
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            Log.Exception(new InvalidDataException("[CLOUD] The backup can't be unpacked; the profile stays as it was", error));
            return null;
        }
    }
}
