namespace Lampway;

public enum BackUpType { AUTO, MANUAL }

// A backup of the profile, and the way back from it.
public partial class FirebaseRDB
{
    public const string Backups = "users-backup", Descriptions = "users-backup-description";

    const float AutoSaveSeconds = 10;

    double _nextAutoSave = -1;
    int _deletions;

    /// <summary>The backup that keeps the game from making its own, until the player has said what becomes of it.</summary>
    public FoundBackup? StrangeBackup { get; set; }

    /// <summary>At most every ten seconds, and not before the player has something to lose. The public record then tells what he owns.</summary>
    public void AutoSaveToCloud(string description)
    {
        var deletions = _deletions;
        if (CheckTimeSaveToCloud() && BaseUser.Instance.InfoData.CheckUnlockMap(ConfigStatics.REQUIRED_MAP_TO_BACK_UP))
            SaveToCloud(BackUpType.AUTO, description, _ =>
            {
                // Else it would take away his name, or bring it back to a server that has just forgotten him.
                if (_isRecordRead && deletions == _deletions)
                    UpdateUserData();
            });
    }

    /// <summary>It never replaces one that this device doesn't know. Before any that the player asks for, look with <see cref="BackupController.LookFirst"/>.</summary>
    public void SaveToCloud(BackUpType type, string description, Action<bool>? callback = null)
    {
        if (type == BackUpType.MANUAL)
        {
            WriteBackup(UserId, description, callback);
            return;
        }
        if (!Auth.IsUserLoggedIn || RestoreController.Instance.IsUnderWay)
            return;

        var id = UserId;
        var deletions = _deletions;
        Database.Read($"{Backups}/{id}", reply =>
        {
            if (id == UserId && deletions == _deletions && !RestoreController.Instance.IsUnderWay && IsAnswer(reply) && !HoldsStrange(reply))
                WriteBackup(id, description, callback);
            else
                callback?.Invoke(false);
        });
    }

    /// <summary>Whether another machine has played on: then the map asks with which progress he does.</summary>
    public void LookForStrangeBackup()
    {
        var id = UserId;
        if (id == "")
            return;

        Database.Read($"{Backups}/{id}", reply =>
        {
            if (id == UserId && IsAnswer(reply))
                HoldsStrange(reply);
        });
    }

    /// <summary>For a question that the player waits for.</summary>
    /// <param name="wanted">Null for one that this device doesn't know. If there is none, it is the latest.</param>
    public void FindBackup(Action<Reply<FoundBackup>> found, Func<string, bool>? wanted = null) => Patience.Ask<Reply<DataSnapshot>>(
        answered => Database.Read($"{Backups}/{UserId}", answered), none: new(null, ReplyStatus.Unavailable), reply => found(Read(reply, wanted)));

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

    /// <summary>The account's backup is emptied; who asked signs the player out. If the answer is too late for that, the map asks whether he keeps his account.</summary>
    public void DeleteAccount(Action<bool> callback)
    {
        _deletions++;   // else a backup that is on its way could come after it
        var id = UserId;
        Write(id, payload: "", "[DELETE] Delete account", mayReplace: null, isWritten =>
        {
            if (isWritten && id == UserId)
                StrangeBackup = new(Profile: null, FoundBackup.MarkOf(""));
            callback(isWritten);
        });
    }

    /// <param name="shown">The one that the player has chosen.</param>
    public void RestoreFromClound(FoundBackup shown, Action<bool> resultRestore) => Run(LoadUserDataByID(UserId, resultRestore, shown.Mark));

    /// <summary>Replaces the profile by the backup of that player. If that fails, nothing has changed and the player has been told why.</summary>
    /// <param name="mark">Null for the latest.</param>
    public IEnumerable<Wait> LoadUserDataByID(string id, Action<bool> callback, string? mark = null)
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
            { Value: { } backups } => PayloadsIn(backups).Find(it => mark == null || FoundBackup.MarkOf(it) == mark) switch
            {
                null or "" => WhyNotRestored(ReplyStatus.NotFound),
                { } payload => Restore(payload) ? null : WhyNotRestored(ReplyStatus.DataLoss),
            },
            _ => WhyNotRestored(ReplyStatus.Unavailable),
        };
        callback(failure == null);   // first, for it may close what is open
        if (failure != null)
            PopUpUtils.ShowNotifyPopup(failure);
    }

    bool CheckTimeSaveToCloud()
    {
        if (World.Clock.Now <= _nextAutoSave)
            return false;

        _nextAutoSave = World.Clock.Now + AutoSaveSeconds;
        BaseUser.Instance.EventData.AddStackSaveData();
        return true;
    }

    void WriteBackup(string id, string description, Action<bool>? callback)
    {
        // A profile that isn't loaded is empty, and must not replace the backup.
        var user = BaseUser.Instance;
        if (!user.IsDataLoaded || id == "")
        {
            callback?.Invoke(false);
            return;
        }

        var payload = StringCompressor.CompressString(user.GetDataCloud());
        Log.Info($"[SAVE TO CLOUD] {payload.Length} letters: {description}");
        var mark = FoundBackup.MarkOf(payload);
        FoundBackup.Expect(mark);
        Write(id, payload, description, FoundBackup.ReplaceableNow(), isWritten =>
        {
            if (isWritten && FoundBackup.Knows(mark))   // else somebody else is playing by now
                FoundBackup.Know(mark);
            callback?.Invoke(isWritten);
        });
    }

    static void Write(string id, string payload, string description, Func<string?, bool>? mayReplace, Action<bool> isWritten)
    {
        var entry = $"{Descriptions}/{id}/{Database.NewKey()}";
        Database.Update(new Dictionary<string, string?>
        {
            [$"{Backups}/{id}"] = payload,
            [$"{entry}/description"] = description,
            [$"{entry}/create-time"] = FirebaseFunc.Instance.TimeServerString,
        }, isWritten, mayReplace);
    }

    bool Restore(string payload)
    {
        var restoresToday = BaseUser.Instance.Daily.BackupRestore.number_restore;
        var name = BaseUser.Instance.UserInfoData.name;
        if (Unpack(payload) is not { } text || !BaseUser.Instance.SetDataFromCloud(text))
            return false;

        FoundBackup.Know(FoundBackup.MarkOf(payload));
        Auth.Instance.SaveUserData();   // it may be from before he had a name, or another's
        var user = BaseUser.Instance;
        PlayerService.Instance.SettleName(before: name);
        user.Daily.BackupRestore.IncreaseRestoreNumber(restoresToday);
        user.Daily.AddStackSaveData();
        World.Guard(this, EventManager.RestoreData);
        World.Settings.Save();
        return true;
    }

    static bool IsAnswer(Reply<DataSnapshot> reply) => reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound;

    /// <summary>A backup that this device doesn't know is unpacked, and kept for the question.</summary>
    bool HoldsStrange(Reply<DataSnapshot> reply)
    {
        var isStrange = IsStrange(FoundBackup.MarkOf(PayloadIn(reply.Value)));
        StrangeBackup = isStrange ? Read(reply).Value : null;   // one that was gone for a moment may be back
        return isStrange;
    }

    /// <inheritdoc cref="FindBackup"/>
    static string? PayloadIn(DataSnapshot? backups, Func<string, bool>? wanted = null) =>
        backups == null ? null : PayloadsIn(backups).Find(it => (wanted ?? IsStrange)(FoundBackup.MarkOf(it))) ?? backups.Text();

    /// <summary>The latest first.</summary>
    static List<string?> PayloadsIn(DataSnapshot backups) => [backups.Text(), .. backups.Children.Select(it => it.Data.Text())];

    static bool IsStrange(string mark) => !FoundBackup.Knows(mark);

    /// <summary>One that this device knows and that is gone can't be read: the file may be locked, or half synchronised.</summary>
    static Reply<FoundBackup> Read(Reply<DataSnapshot> reply, Func<string, bool>? wanted = null)
    {
        if (!IsAnswer(reply))
            return new(null, reply.Status);

        var stored = PayloadIn(reply.Value, wanted);
        var found = new FoundBackup(SummaryOf(stored), FoundBackup.MarkOf(stored));
        return stored == null && found.IsKnown ? new(null, ReplyStatus.NotFound) : new(found);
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
