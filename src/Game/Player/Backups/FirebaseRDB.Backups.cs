namespace Lampway;

public enum BackUpType { AUTO, MANUAL }

// A backup of the profile, and the way back from it.
public partial class FirebaseRDB
{
    public const string Backups = "users-backup", Descriptions = "users-backup-description";

    const float AutoSaveSeconds = 10;

    double _nextAutoSave = -1;
    int _deletions;

    /// <summary>He has done something since the last backup, and has something to lose.</summary>
    public bool IsBehind => Auth.IsUserLoggedIn && BaseUser.Instance.IsDataLoaded && HasBegun && KnownBackups.Last?.Deeds != BaseUser.Instance.Deeds;

    static bool HasBegun => BaseUser.Instance.InfoData.CheckUnlockMap(ConfigStatics.REQUIRED_MAP_TO_BACK_UP);

    /// <summary>At most every ten seconds, and not before the player has something to lose. The public record then tells what he owns.</summary>
    public void AutoSaveToCloud(string description)
    {
        var deletions = _deletions;
        if (CheckTimeSaveToCloud() && HasBegun)
            SaveToCloud(BackUpType.AUTO, description, _ =>
            {
                // Else it would take away his name, or bring it back to a server that has just forgotten him.
                if (_isRecordRead && deletions == _deletions)
                    UpdateUserData();
            });
    }

    /// <summary>It takes the place of those from which this progress went on. What others have backed up stays beside it.</summary>
    /// <param name="spared">Stays, too, although this progress went on from it.</param>
    public void SaveToCloud(BackUpType type, string description, Action<bool>? callback = null, FoundBackup? spared = null)
    {
        if (type == BackUpType.AUTO && !Auth.IsUserLoggedIn)
            return;

        // A profile that isn't loaded is empty.
        var user = BaseUser.Instance;
        if (!user.IsDataLoaded || UserId == "")
        {
            callback?.Invoke(false);
            return;
        }

        var data = user.GetDataCloud();
        var payload = StringCompressor.CompressString(data);
        Log.Info($"[SAVE TO CLOUD] {payload.Length} letters: {description}");
        var (id, deeds) = (Database.NewKey(), BaseUser.DeedsIn(data));
        var (past, last) = (KnownBackups.Past, KnownBackups.Last);
        KnownBackups.Add(id, deeds);
        Write(id, payload, [.. past.OrderByDescending(it => it == spared?.Id)], first: KnownBackups.Last!.Value.Id, description, isKept =>
        {
            if (!isKept)
                KnownBackups.TakeBack(id, last);
            callback?.Invoke(isKept);
        });
    }

    /// <summary>The player's backups, the latest first; null if they are out of reach, or somebody else is playing by now.</summary>
    public void FindBackups(Action<List<FoundBackup>?> found)
    {
        var id = UserId;
        Database.Read($"{Backups}/{id}", reply =>
        {
            var backups = id == UserId && reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound ? BackupsIn(reply.Value) : null;
            if (backups != null)
                KnownBackups.Tidy([.. backups.Select(it => it.Id)]);
            found(backups);
        });
    }

    /// <summary>What a backup holds. Null if there is none, or it can't be read.</summary>
    public static ProfileSummary? SummaryOf(string? payload) =>
        payload is not (null or "") && Unpack(payload) is { } text && BaseUser.Parse(text) is { } user ? ProfileSummary.Of(user) : null;

    /// <summary>What the player is told.</summary>
    public static string WhyNotRestored(ReplyStatus reason) => LocalizeUtils.GetText(reason switch
    {
        ReplyStatus.NotFound => LocalizeKey.SOCIAL_DATA_EMPTY,
        ReplyStatus.DataLoss => LocalizeKey.SOCIAL_BACKUP_DAMAGED,
        _ when GlobalFunction.IsConnect(showNotify: false) => LocalizeKey.SOCIAL_BACKUP_OUT_OF_REACH,
        _ => LocalizeKey.REQUIRE_INTERNET,
    });

    /// <summary>The account's backup is emptied; who asked signs the player out.</summary>
    public void DeleteAccount(Action<bool> callback)
    {
        _deletions++;
        Write(Database.NewKey(), payload: "", KnownBackups.Past, first: "", "[DELETE] Delete account", callback);
    }

    /// <summary>Replaces the profile by the backup of that player. If that fails, nothing has changed and the player has been told why.</summary>
    public IEnumerable<Wait> LoadUserDataByID(string id, Action<bool> callback)
    {
        Reply<DataSnapshot>? reply = null;
        if (IsId(id))
            Database.Read($"{Backups}/{id}", it => reply = it);
        else
            reply = new(null, ReplyStatus.NotFound);

        // An answer that comes later would pull the profile from under a player who has gone on.
        yield return Patience.Until(() => reply != null);

        var failure = reply switch
        {
            _ when id == "" => "ID cant be null",
            { Status: ReplyStatus.NotFound } => NoSuchId,
            { Value: { } found } => BackupsIn(found) switch
            {
                [{ IsDeleted: false } latest, ..] backups => RestoreFromClound(latest, backups, isCounted: true) ? null : WhyNotRestored(ReplyStatus.DataLoss),
                _ => WhyNotRestored(ReplyStatus.NotFound),
            },
            _ => WhyNotRestored(ReplyStatus.Unavailable),
        };
        callback(failure == null);   // first, for it may close what is open
        if (failure != null)
            PopUpUtils.ShowNotifyPopup(failure);
    }

    /// <summary>Replaces the profile. If it answers false, nothing has changed.</summary>
    /// <param name="all">The player's backups. Those that aren't part of this one are left aside for it.</param>
    /// <param name="isCounted">He has asked for it, which he can do a few times a day. Else the device also keeps its settings and teams.</param>
    public bool RestoreFromClound(FoundBackup backup, IEnumerable<FoundBackup> all, bool isCounted)
    {
        var restoresToday = BaseUser.Instance.Daily.BackupRestore.number_restore;
        var (name, settings) = (BaseUser.Instance.UserInfoData.name, BaseUser.Instance.SettingData);
        if (Unpack(backup.Payload) is not { } text || !BaseUser.Instance.SetDataFromCloud(text))
            return false;

        KnownBackups.GoOnFrom(backup, all);
        Auth.Instance.SaveUserData();   // it may be from before he had a name, or another's
        var user = BaseUser.Instance;
        PlayerService.Instance.SettleName(before: name);
        if (isCounted)
        {
            user.Daily.BackupRestore.IncreaseRestoreNumber(restoresToday);
        }
        else
        {
            user.Daily.BackupRestore.KeepRestoreNumber(restoresToday);
            user.SettingData.InsertData(settings);
            user.SettingData.AddStackSaveData();
        }
        user.Daily.AddStackSaveData();
        World.Guard(this, EventManager.RestoreData);
        World.Settings.Save();
        return true;
    }

    bool CheckTimeSaveToCloud()
    {
        if (World.Clock.Now <= _nextAutoSave)
            return false;

        _nextAutoSave = World.Clock.Now + AutoSaveSeconds;
        BaseUser.Instance.EventData.AddStackSaveData();
        return true;
    }

    static void Write(string id, string payload, string[] past, string first, string description, Action<bool> isWritten)
    {
        var (backup, entry) = ($"{Backups}/{UserId}/{id}", $"{Descriptions}/{UserId}/{Database.NewKey()}");
        Database.Update(new Dictionary<string, string?>
        {
            [backup] = payload,
            [$"{backup}/{FoundBackup.PastIds}"] = KnownBackups.Join(past),
            [$"{backup}/{FoundBackup.AsideIds}"] = KnownBackups.Join(KnownBackups.Aside),
            [$"{backup}/{FoundBackup.First}"] = first,
            [$"{entry}/description"] = description,
            [$"{entry}/create-time"] = FirebaseFunc.Instance.TimeServerString,
        }, isWritten);
    }

    static List<FoundBackup> BackupsIn(DataSnapshot? found) => [.. found?.Children.Select(it => new FoundBackup(it.Name, it.Data)) ?? []];

    /// <summary>Null if it isn't whole, which is logged.</summary>
    public static string? Unpack(string payload)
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
