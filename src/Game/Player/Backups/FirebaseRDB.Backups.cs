namespace Lampway;

/// <summary>Who has caused a backup.</summary>
public enum BackUpType
{
    /// <summary>The game makes the backup by itself, and only while somebody is signed in.</summary>
    AUTO,

    /// <summary>The player has asked for the backup, or for what includes one: a restore or signing out.</summary>
    MANUAL,
}

// The player's backups in the database: makes, finds and restores them.
public partial class FirebaseRDB
{
    public const string Backups = "users-backup", Descriptions = "users-backup-description";

    const string AtRest = "[Account] On the map or the title screen";
    const float AutoSaveSeconds = 10, LookSeconds = 1, RetrySeconds = 60;

    double _nextAutoSave = -1, _nextLook;
    bool _isChanged;
    int _deletions;

    /// <summary>True if the player's latest progress should be backed up, and isn't yet.</summary>
    public bool IsBehind => Auth.IsUserLoggedIn && BaseUser.Instance.IsDataLoaded && MayBackUp && !(KnownBackups.IsUntouched && KnownBackups.Last is { HasArrived: true });

    /// <summary>True if the player has won the first maps, and has chosen which progress to continue if their account had any.</summary>
    static bool MayBackUp => BaseUser.Instance.InfoData.CheckUnlockMap(ConfigStatics.REQUIRED_MAP_TO_BACK_UP) && !RestoreController.Instance.IsAccountUndecided;

    static bool IsAtRest => SceneManager.Instance.StackScreenBottom() is SceneNameConstants.WORLD_MAP or SceneNameConstants.MAIN_MENU;

    /// <summary>Called when records were saved, so there may be something to back up.</summary>
    public void NoteChange() => _isChanged = true;

    /// <summary>On the map and the title screen, backs up what was done, so that the player can go on elsewhere even if the game is killed.</summary>
    public override void Step()
    {
        if (!_isChanged || World.Clock.Now <= Math.Max(_nextLook, _nextAutoSave) || !IsAtRest || RestoreController.Instance.IsAsking || RestoreController.Instance.IsAccountUndecided)
            return;

        _nextLook = World.Clock.Now + LookSeconds;   // finding out whether anything was done takes some milliseconds
        _isChanged = IsBehind;
        if (!_isChanged || !CheckTimeSaveToCloud())
            return;

        SaveToCloud(BackUpType.AUTO, AtRest, isKept =>
        {
            if (isKept)
                _nextLook = World.Clock.Now;
        });
        _nextLook = World.Clock.Now + RetrySeconds;   // if the backup fails, or no reply comes
    }

    /// <summary>
    /// Makes a backup, but at most every ten seconds of game time. Does nothing before the player has signed in, won the first maps and, if their account
    /// had other progress, chosen which to continue. Then also updates their name, balances and so on in the database, if those have been read.
    /// </summary>
    public void AutoSaveToCloud(string description)
    {
        var deletions = _deletions;
        if (CheckTimeSaveToCloud() && MayBackUp)
            SaveToCloud(BackUpType.AUTO, description, _ =>
            {
                // Otherwise this would erase the player's name on the server, or bring back the record of an account that was just deleted.
                if (_isRecordRead && deletions == _deletions)
                    UpdateUserData();
            });
    }

    /// <summary>Writes a new backup. Most older ones from which its progress continued are then deleted.</summary>
    /// <param name="description">The reason for the backup, which the server logs.</param>
    /// <param name="callback">Called with whether the backup was written. Not called for an automatic one while nobody is signed in.</param>
    /// <param name="spared">An older backup that isn't deleted, because it is about to be restored.</param>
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
        Log.Info($"[SAVE TO CLOUD] {type}, {payload.Length} characters: {description}");
        var (id, past, isFirst) = (KnownBackups.NewId(), KnownBackups.Past, !KnownBackups.IsOwnerKnown);
        var deeds = BaseUser.DeedsIn(data);
        var first = KnownBackups.Add(id, deeds);
        _nextLook = World.Clock.Now + LookSeconds;   // until then, the reply has usually come
        Write(id, payload, [.. past.OrderByDescending(it => it == spared?.Id)], first, description, isKept =>
        {
            if (isKept)
                KnownBackups.NoteArrival(first, deeds);
            else
                KnownBackups.NoteFailure(id, isFirst);
            callback?.Invoke(isKept);
        });
    }

    /// <summary>Finds the player's backups. The first is the current one: the latest that no other has replaced.</summary>
    /// <param name="found">Gets null if the backups can't be read, or if another player is signed in by now.</param>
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

    /// <summary>Summarises the profile in a backup. Null if the backup is empty or can't be read.</summary>
    public static ProfileSummary? SummaryOf(string? payload) =>
        payload is not (null or "") && Unpack(payload) is { } text && BaseUser.Parse(text) is { } user ? ProfileSummary.Of(user) : null;

    /// <summary>The message that tells the player why a restore failed.</summary>
    public static string WhyNotRestored(ReplyStatus reason) => LocalizeUtils.GetText(reason switch
    {
        ReplyStatus.NotFound => LocalizeKey.SOCIAL_DATA_EMPTY,
        ReplyStatus.DataLoss => LocalizeKey.SOCIAL_BACKUP_DAMAGED,
        _ when GlobalFunction.IsConnect(showNotify: false) => LocalizeKey.SOCIAL_BACKUP_OUT_OF_REACH,
        _ => LocalizeKey.REQUIRE_INTERNET,
    });

    /// <summary>Writes an empty backup, at which the server deletes the account and its other backups. The caller must sign the player out.</summary>
    public void DeleteAccount(Action<bool> callback)
    {
        _deletions++;
        Write(Database.NewKey(), payload: "", KnownBackups.Past, first: "", "[DELETE] Delete account", callback);
    }

    /// <summary>Restores the latest backup of the player with that id. If that fails, the profile stays as it was and a message says why.</summary>
    public IEnumerable<Wait> LoadUserDataByID(string id, Action<bool> callback)
    {
        Reply<DataSnapshot>? reply = null;
        if (IsId(id))
            Database.Read($"{Backups}/{id}", it => reply = it);
        else
            reply = new(null, ReplyStatus.NotFound);

        // A reply that comes after this is ignored. It would replace the profile while the player is already in the game.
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
        callback(failure == null);   // before the message, because the callback may close open popups
        if (failure != null)
            PopUpUtils.ShowNotifyPopup(failure);
    }

    /// <summary>Replaces the profile by a backup. If that can't be used, returns false and changes nothing.</summary>
    /// <param name="all">All backups of the player, who won't be asked again about those that aren't part of the restored one.</param>
    /// <param name="isCounted">True if the restore counts for the day's limit. It then also resets teams and most settings.</param>
    public bool RestoreFromClound(FoundBackup backup, IEnumerable<FoundBackup> all, bool isCounted)
    {
        var restoresToday = BaseUser.Instance.Daily.BackupRestore.number_restore;
        var (name, settings) = (BaseUser.Instance.UserInfoData.name, BaseUser.Instance.SettingData);
        if (Unpack(backup.Payload) is not { } text || !BaseUser.Instance.SetDataFromCloud(text))
            return false;

        KnownBackups.GoOnFrom(backup, all);
        Auth.Instance.SaveUserData();   // the backup may be older than the player's name, or hold another player's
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

    /// <summary>Decompresses a backup. Null if it is damaged, which is logged.</summary>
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
