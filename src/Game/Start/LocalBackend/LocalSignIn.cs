using System.Text;

namespace Lampway;

/// <summary>
/// Signs players in. They choose an account that has played here or has a backup here, or make a new one. Testers can also sign in to accounts that
/// belong to a user of the social network or to all testers.
/// </summary>
public sealed class LocalSignIn : ISignIn
{
    const string Accounts = "accounts/", CurrentPath = "signed-in";
    const string TestersMail = "testersMail", TestersPassword = "testersPassword";
    const string OldAccount = "account/id", OldState = "account/signed-in";

    const int IdLength = 20;

    readonly LocalBackend _backend;
    readonly LocalDatabase _database;
    readonly string _testersMail;

    /// <summary>The names of the settings without which testers can't use the account that they share.</summary>
    readonly List<string> _missing;

    readonly Request<Reply<IReadOnlyList<BackupFile>>> _reading = new();

    public LocalSignIn(LocalBackend backend)
    {
        _backend = backend;
        _database = backend.Get<LocalDatabase>();
        _testersMail = backend.Settings.Text(TestersMail) ?? "";
        _missing = [.. new[] { TestersMail, TestersPassword }.Where(name => string.IsNullOrEmpty(backend.Settings.Text(name)))];
        backend.Later(() => LocalBackend.Await(_database.Loaded, _ =>
        {
            TakeOverOldAccount();
            Report(_database.Find(CurrentPath));
        }));
    }

    public event Action? StateChanged;

    public Account? CurrentUser { get; private set; }

    public void SignIn(Action<Reply<Account>> replied, SignInWay way = SignInWay.Choice, string token = "") =>
        _backend.Answer(_backend.Get<LocalBackups>().All, _reading.Begin(files =>
            SignIn(files.Value ?? [], replied, way, token)));   // if the backups can't be read, the accounts that have played here are still offered

    /// <summary>Signs the player out. Forgets an account without any data, not even a name: it may come from a sign-in that took too long.</summary>
    public void SignOut() => _backend.Later(() =>
    {
        if (CurrentUser is { UserId: var id } && RecordOf(id).Count == 0)
            _database.Set(Accounts + id, null);
        _database.Set(CurrentPath, null);
        Report(null);
    });

    /// <summary>Deletes an account with its name, tournament and achievements, but not its backups. Its used gift codes stay used.</summary>
    public void Forget(string id) => _database.Set(_database.Below("").Keys.Where(path => IsOf(id, path) && !path.StartsWith(LocalGiftCodes.Uses, StringComparison.Ordinal))
        .Append(Accounts + id).ToDictionary(path => path, _ => (string?)null));

    /// <summary>What is saved with a player's backups: their name, tournament, achievements and used gift codes, as texts by path.</summary>
    public Dictionary<string, string> RecordOf(string id) => _database.Below("").Where(it => IsOf(id, it.Key)).ToDictionary();

    /// <summary>
    /// Adds what a backup says about a player and this machine doesn't know. Gifts and season rewards received elsewhere then count as received. The
    /// backup's tournament seasons are only used if this machine has none of the player's.
    /// </summary>
    public void TakeOver(string id, Dictionary<string, string> record)
    {
        var hasSeasons = _database.Below($"{LocalTournament.Folder}/{Auth.IdOf(id)}/").Count > 0;   // if so, those in the backup are outdated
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

    void SignIn(IReadOnlyList<BackupFile> backups, Action<Reply<Account>> replied, SignInWay way, string token)
    {
        if (!_backend.IsOnline)
            replied(new(null, ReplyStatus.Unavailable));
        else if (way == SignInWay.Choice && Known(backups) is { Count: > 0 } accounts)
            World.Current.Run(Ask(accounts, backups, Go), nameof(LocalSignIn));
        else if (way is SignInWay.Choice or SignInWay.Anonymous)
            Go("");
        else if (way == SignInWay.Testers && _missing.Count > 0)
            Refuse();
        else
            Go(AccountFor($"{way}/{(way == SignInWay.Testers ? _testersMail : token)}", backups));

        void Go(string? id)
        {
            if (id == null)
                replied(new(null, ReplyStatus.Cancelled));
            else
                Enter(id == "" ? LocalDatabase.NewKey() : id, backups.FirstOrDefault(file => Auth.AccountOf(file.Account) == id)?.Record ?? [], replied);
        }

        void Refuse()
        {
            Log.Warning($"[Login] The testers' account has no {string.Join(" and no ", _missing)} in {LocalBackend.SettingsFile}, and stays closed");
            replied(new(null, ReplyStatus.Unauthenticated));
        }
    }

    /// <summary>All accounts to choose from, without those that were deleted on another machine.</summary>
    List<Account> Known(IReadOnlyList<BackupFile> backups) =>
    [
        .. _database.Below(Accounts).Keys.Except(Deleted(backups))
            .Select(id => AccountOf(id, _database.Find))
            .Concat(backups.Where(file => file.Data != "").Select(file => AccountOf(Auth.AccountOf(file.Account), file.Record.GetValueOrDefault)))
            .DistinctBy(account => account.UserId),
    ];

    static IEnumerable<string> Deleted(IReadOnlyList<BackupFile> backups) =>
        backups.DistinctBy(file => file.Account).Where(file => file.Data == "").Select(file => Auth.AccountOf(file.Account));

    /// <summary>The id of the account that belongs to somebody known elsewhere. Always the same one, until they delete it.</summary>
    static string AccountFor(string somebody, IReadOnlyList<BackupFile> backups)
    {
        var id = somebody;
        do
            id = Convert.ToHexStringLower(Sha256.HashData(Encoding.UTF8.GetBytes(id)))[..IdLength];
        while (Deleted(backups).Contains(id));
        return id;
    }

    /// <summary>Asks the player which account is theirs. Answers with its id, "" for a new account, or null if they cancel.</summary>
    static IEnumerable<Wait> Ask(IReadOnlyList<Account> accounts, IReadOnlyList<BackupFile> backups, Action<string?> answered)
    {
        List<KnownPlayer> players = [];
        foreach (var account in accounts)
        {
            KnownPlayer player = new(account);
            foreach (var backup in backups.Where(file => file.Account == Auth.IdOf(account.UserId) && file.Data != ""))
            {
                player = new(account, backup.Time, FirebaseRDB.SummaryOf(backup.Data));
                yield return Wait.NextTick;   // unpacking all profiles at once would take longer than a frame
                if (player.Backup is { IsNew: false })
                    break;   // a backup without progress counts only if there is no other: it may come from a machine that didn't have the others yet
            }
            players.Add(player);
        }
        SceneManager.Instance.HideLoading();   // it would cover the question
        SceneManager.Instance.PopUp(SceneNameConstants.SELECT_ACCOUNT, new SelectAccountData(players, answered));
    }

    /// <summary>Signs the player in to the account with this id, which may be new.</summary>
    /// <param name="record">The player's name, tournament, achievements and gift codes from their backup; empty if there is none.</param>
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

    /// <summary>Converts the account of an older version of the game, which had only one on each machine.</summary>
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
