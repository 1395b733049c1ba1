namespace Lampway;

/// <summary>The accounts of all who play on this machine, or whose backup has come to it. Who wants to sign in says which of them he is, or that he is new.</summary>
public sealed class LocalSignIn : ISignIn
{
    const string Accounts = "accounts/", CurrentPath = "signed-in";
    const string OldAccount = "account/id", OldState = "account/signed-in";

    readonly LocalBackend _backend;
    readonly LocalDatabase _database;

    public LocalSignIn(LocalBackend backend)
    {
        _backend = backend;
        _database = backend.Get<LocalDatabase>();
        backend.Later(() => LocalBackend.Await(_database.Loaded, _ =>
        {
            TakeOverOldAccount();
            Report(_database.Find(CurrentPath));
        }));
    }

    public event Action? StateChanged;

    public Account? CurrentUser { get; private set; }

    public void SignIn(Action<Reply<Account>> replied) => _backend.Answer(_backend.Get<LocalBackups>().All, files =>
    {
        // Without its disk the backups are missing, but not those who have played here.
        var backups = files.Value ?? [];
        var accounts = Known(backups);
        if (!_backend.IsOnline)
            replied(new(null, ReplyStatus.Unavailable));
        else if (accounts.Count == 0)
            Enter(LocalDatabase.NewKey(), [], replied);
        else
            World.Current.Run(Ask(accounts, backups, id =>
            {
                if (id == null)
                    replied(new(null, ReplyStatus.Cancelled));
                else
                    Enter(id == "" ? LocalDatabase.NewKey() : id, backups.FirstOrDefault(file => Auth.AccountOf(file.Account) == id)?.Record ?? [], replied);
            }), nameof(LocalSignIn));
    });

    /// <summary>Whoever has left nothing here, not even a name, isn't asked for again: he may only have been signed in too late.</summary>
    public void SignOut() => _backend.Later(() =>
    {
        if (CurrentUser is { UserId: var id } && RecordOf(id).Count == 0)
            _database.Set(Accounts + id, null);
        _database.Set(CurrentPath, null);
        Report(null);
    });

    /// <summary>He has deleted his account, and isn't asked for any more. Only the codes that he has redeemed stay used.</summary>
    public void Forget(string id) => _database.Set(_database.Below("").Keys.Where(path => IsOf(id, path) && !path.StartsWith(LocalGiftCodes.Uses, StringComparison.Ordinal))
        .Append(Accounts + id).ToDictionary(path => path, _ => (string?)null));

    /// <summary>What the server keeps of a player, by its paths; it goes with his backup.</summary>
    public Dictionary<string, string> RecordOf(string id) => _database.Below("").Where(it => IsOf(id, it.Key)).ToDictionary();

    /// <summary>What has come with a backup, and isn't known here, or not yet that a gift was granted or a season paid elsewhere.</summary>
    public void TakeOver(string id, Dictionary<string, string> record)
    {
        var hasSeasons = _database.Below($"{LocalTournament.Folder}/{Auth.IdOf(id)}/").Count > 0;   // where they go on, those of the backup are past
        Dictionary<string, string?> news = [];
        foreach (var (path, there) in record.Where(it => IsOf(id, it.Key)))
        {
            var here = _database.Find(path);
            var isPast = hasSeasons && IsOfSeasons(id, path);
            var text = path.EndsWith($"/{UserTournamentModel.Paid}", StringComparison.Ordinal) ? UserTournamentModel.AllPaid(here, there)
                : !isPast && (here, there) is (null, _) or (LocalGiftCodes.Open, LocalGiftCodes.Granted) ? there
                : here;
            if (text != here)
                news[path] = text;
        }
        if (news.Count > 0)
            _database.Set(news);
    }

    /// <summary>But for those who have deleted their account on another machine.</summary>
    List<Account> Known(IReadOnlyList<BackupFile> backups) =>
    [
        .. _database.Below(Accounts).Keys.Except(backups.DistinctBy(file => file.Account).Where(file => file.Data == "").Select(file => Auth.AccountOf(file.Account)))
            .Select(id => AccountOf(id, _database.Find))
            .Concat(backups.Where(file => file.Data != "").Select(file => AccountOf(Auth.AccountOf(file.Account), file.Record.GetValueOrDefault)))
            .DistinctBy(account => account.UserId),
    ];

    /// <summary>The game draws this question itself, so its overlay would lie over it.</summary>
    static IEnumerable<Wait> Ask(IReadOnlyList<Account> accounts, IReadOnlyList<BackupFile> backups, Action<string?> answered)
    {
        List<KnownPlayer> players = [];
        foreach (var account in accounts)
        {
            KnownPlayer player = new(account);
            foreach (var backup in backups.Where(file => file.Account == Auth.IdOf(account.UserId) && file.Data != ""))
            {
                player = new(account, backup.Time, FirebaseRDB.SummaryOf(backup.Data));
                yield return Wait.NextTick;   // all profiles at once would take longer than a frame
                if (player.Backup is { IsNew: false })
                    break;   // he may have signed out on a machine that had yet to see this one
            }
            players.Add(player);
        }
        SceneManager.Instance.HideLoading();
        SceneManager.Instance.PopUp(SceneNameConstants.SELECT_ACCOUNT, new SelectAccountData(players, answered));
    }

    /// <param name="record">Came with his backup.</param>
    void Enter(string id, Dictionary<string, string> record, Action<Reply<Account>> replied)
    {
        TakeOver(id, record);
        _backend.Answer(() => _database.Set(new Dictionary<string, string?> { [Accounts + id] = "", [CurrentPath] = id }), isWritten =>
        {
            if (isWritten)
                Report(id);
            replied(isWritten ? new(CurrentUser) : new(null, ReplyStatus.Unavailable));
        });
    }

    void Report(string? id)
    {
        CurrentUser = id == null ? null : AccountOf(id, _database.Find);
        StateChanged?.Invoke();
    }

    static Account AccountOf(string id, Func<string, string?> find) =>
        new(id, find($"{FirebaseRDB.Players}/{id}/username") ?? "", find($"{FirebaseRDB.Players}/{id}/country") ?? "");

    static bool IsOfSeasons(string id, string path) => path.Split('/') switch
    {
        [LocalTournament.Folder or Leaderboard.AllResults, var owner, ..] => Auth.AccountOf(owner) == id,
        [Leaderboard.GroupResults or Leaderboard.SessionResults or Leaderboard.GrandResults, _, var owner, ..] => Auth.AccountOf(owner) == id,
        [FirebaseRDB.Players, var owner, UserTournamentModel.Claimed or FirebaseRDB.Playing or FirebaseRDB.SessionPlay, ..] => Auth.AccountOf(owner) == id,
        [Leaderboard.SessionGroups, _, "users", var owner] => Auth.AccountOf(owner) == id,
        _ => false,
    };

    static bool IsOf(string id, string path) => IsOfSeasons(id, path) || path.Split('/') switch
    {
        [FirebaseRDB.Players or LocalAchievements.Folder, var owner, ..] => Auth.AccountOf(owner) == id,
        [LocalGiftCodes.Uses, _, var owner] => Auth.AccountOf(owner) == id,
        _ => false,
    };

    /// <summary>There was one for each machine.</summary>
    void TakeOverOldAccount()
    {
        if (_database.Find(OldAccount) is not { } id)
            return;

        _database.Set(new Dictionary<string, string?>
        {
            [Accounts + id] = "",
            [CurrentPath] = _database.Find(OldState) == bool.TrueString ? id : null,
            [OldAccount] = null,
            [OldState] = null,
        });
    }
}
