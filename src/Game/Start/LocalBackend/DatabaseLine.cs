using static Lampway.Leaderboard;

namespace Lampway;

/// <summary>The game's access to the database, limited to what the signed-in player may read and write. Replies take time, as in a network.</summary>
public sealed class DatabaseLine : IRealtimeDatabase
{
    const string Backups = $"{FirebaseRDB.Backups}/";

    readonly LocalBackend _backend;
    readonly LocalDatabase _database;
    readonly LocalBackups _backups;
    readonly LocalSignIn _signIn;
    readonly LocalTournament _tournament;

    public DatabaseLine(LocalBackend backend)
    {
        _backend = backend;
        _database = backend.Get<LocalDatabase>();
        _backups = backend.Get<LocalBackups>();
        _signIn = backend.Get<LocalSignIn>();
        _tournament = backend.Get<LocalTournament>();
        TakeOverOldBackups();
    }

    public string NewKey() => LocalDatabase.NewKey();

    public void Read(string path, Action<Reply<DataSnapshot>> replied)
    {
        if (!MayRead(path))
            _backend.Answer(() => new Reply<DataSnapshot>(null, ReplyStatus.PermissionDenied), replied);
        else if (!path.StartsWith(Backups))
            _backend.Answer(() => Found(Snapshot(path)), replied);
        else
            _backend.Answer(_backups.All, files => replied(files.Value is { } all ? Found(BackupsIn(all, path[Backups.Length..])) : new(null, files.Status)));
    }

    /// <summary>Writes texts by path; null deletes a text and all below it. A backup comes first. If that fails, nothing else is written.</summary>
    public void Update(IReadOnlyDictionary<string, string?> texts, Action<bool> isWritten)
    {
        var backup = texts.FirstOrDefault(it => it.Key.Split('/') is [FirebaseRDB.Backups, _, _]);
        var others = texts.Where(it => !it.Key.StartsWith(Backups)).ToDictionary();
        if (!texts.All(MayWrite))
            _backend.Answer(() => Task.FromCanceled(new(canceled: true)), isWritten);
        else if (backup.Key?.Split('/') is not [_, var player, var id])
            Set(others, isWritten);
        else
            _backend.Answer(() => _backups.Write(BackupOf(player, backup.Value ?? "") with
            {
                Id = id,
                Past = IdsAt(FoundBackup.PastIds),
                Aside = IdsAt(FoundBackup.AsideIds),
                First = IdsAt(FoundBackup.First).FirstOrDefault(),
            }), isKept =>
            {
                if (!isKept)
                {
                    isWritten(false);
                    return;
                }
                if (backup.Value is null or "")
                    _signIn.Forget(Auth.AccountOf(player));
                LocalBackend.Await(_database.Set(others), _ => isWritten(true));   // the backup is safe, even if its description isn't saved
            });

        string[] IdsAt(string name) => KnownBackups.Split(texts.GetValueOrDefault($"{backup.Key}/{name}"));
    }

    public IDisposable Watch(string path, Action<DataSnapshot> changed)
    {
        _database.Changed += Hear;
        return new Watcher(() => _database.Changed -= Hear);

        void Hear(IReadOnlyList<string> news)
        {
            if (news.Any(where => $"{where}/".StartsWith($"{path}/", StringComparison.Ordinal)) && MayRead(path))
                _backend.Answer(() => new Reply<DataSnapshot>(Snapshot(path)), reply => { if (reply.Value != null) changed(reply.Value); });
        }
    }

    /// <summary>Writes texts by path; null deletes a text and all below it. If the disk fails, puts the old ones back and reports false.</summary>
    void Set(Dictionary<string, string?> texts, Action<bool> isWritten)
    {
        Dictionary<string, string?> before = [];
        _backend.Answer(() =>
        {
            if (texts.Any(IsOutdated))
                return Task.FromCanceled(new(canceled: true));

            _tournament.Reckon(texts);
            foreach (var path in texts.Keys)
            {
                before[path] = _database.Find(path);
                foreach (var (name, text) in texts[path] == null ? _database.Below($"{path}/") : [])
                    before[$"{path}/{name}"] = text;
            }
            return _database.Set(texts);
        }, isKept =>
        {
            if (!isKept && before.Count > 0)
                _database.Set(before);
            isWritten(isKept);
        });
    }

    static Reply<DataSnapshot> Found(DataSnapshot? found) => found == null ? new(null, ReplyStatus.NotFound) : new(found);

    /// <summary>A player's backups by their ids, and at the root the current one, which comes first in the files. Null if there are none.</summary>
    DataSnapshot? BackupsIn(IReadOnlyList<BackupFile> files, string id)
    {
        Dictionary<string, string> texts = [];
        foreach (var backup in files.Where(file => file.Account == id))
        {
            _signIn.TakeOver(Auth.AccountOf(id), backup.Record);   // the player may have redeemed a code on another machine
            texts.TryAdd("", backup.Data);
            texts[backup.Id!] = backup.Data;
            texts[$"{backup.Id}/{FoundBackup.PastIds}"] = KnownBackups.Join(backup.Past!);
            texts[$"{backup.Id}/{FoundBackup.AsideIds}"] = KnownBackups.Join(backup.Aside!);
            texts[$"{backup.Id}/{FoundBackup.First}"] = backup.First ?? "";
            texts[$"{backup.Id}/{FoundBackup.Time}"] = $"{backup.Time}";
            texts[$"{backup.Id}/{FoundBackup.Machine}"] = backup.Machine ?? "";
        }
        return texts.Count > 0 ? new(texts) : null;
    }

    DataSnapshot? Snapshot(string path)
    {
        var texts = _database.Below($"{path}/");
        if (_database.Find(path) is { } text)
            texts[""] = text;
        _tournament.Complete(path, texts);
        return texts.Count > 0 ? new(texts) : null;
    }

    /// <summary>A backup of this profile, made now on this machine. An empty profile means that the player has deleted their account.</summary>
    BackupFile BackupOf(string player, string data) => new(LocalBackups.Format, player, (long)World.Current.Clock.Utc, data,
        Record: data == "" ? [] : _signIn.RecordOf(Auth.AccountOf(player)), Machine: World.Current.Host.Device.Name);

    /// <summary>True in a test build, which may read and write everything.</summary>
    static bool IsTestBuild => !LockScene.IsNull && LockScene.Instance.IsTest;

    // Players may read their own record and backups, and the tournament's session and boards. Test builds may read everything.
    bool MayRead(string path) => IsTestBuild || path.Split('/') switch
    {
        [FirebaseRDB.Players or FirebaseRDB.Backups or FirebaseRDB.Descriptions, var id, ..] => IsOwn(id),
        [CurrSessionModel.Folder or GroupResults or SessionResults or GrandResults or AllResults, ..] => true,
        _ => false,
    };

    // On leaderboards larger than their group's, players may write only their name and country: the rest is calculated.
    bool MayWrite(KeyValuePair<string, string?> text) => IsTestBuild || text.Key.Split('/') switch
    {
        [FirebaseRDB.Players, var id, FirebaseRDB.Playing, _] => IsOwn(id) && (text.Value == null || _tournament.IsLive(text.Value)),   // no battle after the session's end
        [FirebaseRDB.Players, _, FirebaseRDB.Block or FirebaseRDB.League] => false,
        [FirebaseRDB.Players or FirebaseRDB.Backups or FirebaseRDB.Descriptions, var id, ..] => IsOwn(id),
        [FirebaseRDB.PurchaseLog, _, ..] => true,
        [GroupResults, _, var id, _, ..] => IsOwn(id),
        [SessionGroups, _, "users", var id] => IsOwn(id),
        [SessionGroups, _, "session"] => _signIn.CurrentUser != null,   // all members of the group write the same
        [SessionResults or GrandResults, _, var id, "username" or "country"] => IsOwn(id),
        [AllResults, var id, "username" or "country"] => IsOwn(id),
        _ => false,
    };

    /// <summary>True for a change of the player's tournament energy that lacks the next number, because another change has come first.</summary>
    bool IsOutdated(KeyValuePair<string, string?> text) => text.Key.Split('/') is [FirebaseRDB.Players, _, FirebaseRDB.EnergyChanges]
        && text.Value != $"{(int.TryParse(_database.Find(text.Key), out var changes) ? changes : 0) + 1}";

    bool IsOwn(string id) => _signIn.CurrentUser is { } user && Auth.AccountOf(id) == user.UserId;

    /// <summary>Moves backups of older versions from the database to files of their own, where the game now looks for backups.</summary>
    void TakeOverOldBackups()
    {
        foreach (var (id, data) in _database.Below(Backups))
        {
            LocalBackend.Await(_backups.Write(BackupOf(id, data)), isKept =>
            {
                if (isKept)
                    _database.Set(Backups + id, null);
            });
        }
    }
}
