namespace Lampway;

/// <summary>Restores backups, and asks the player which progress to continue if there is a choice.</summary>
public class RestoreController : Singleton<RestoreController>
{
    // Why a backup was made, for the server's log: after a restore, before one, or because the player has kept the local profile
    const string Restored = "Click restore in Back Up/Restore scene";
    const string LeftAside = "[Account] Before another progress is brought home";
    const string PlayedOn = "[Account] Plays on with this progress";

    readonly ProgressElsewhere _elsewhere = new();

    /// <summary>Ids of backups that the world map has already asked about or loaded in this run.</summary>
    readonly HashSet<string> _asked = [];

    /// <summary>The search for progress from other machines.</summary>
    readonly Request<List<FoundBackup>?> _look = new();

    /// <summary>True while the player waits for a backup or chooses one.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>True while the player waits for a backup or chooses one, or a found one is neither loaded nor declined yet.</summary>
    public bool IsUnderWay => IsAsking || IsDue;

    /// <summary>
    /// True while the local profile may be another player's: it never had a backup, and the account's backups haven't been read yet, or the player hasn't
    /// chosen which progress to continue. Also true until they have said whether to keep an account that was deleted on another machine.
    /// </summary>
    public bool IsAccountUndecided => KnownBackups.IsOwnerKnown ? IsDue && Ends.Exists(it => it.IsDeleted) : IsUnderWay || _elsewhere.Account != Auth.Instance.GetUserId();

    bool IsDue => Auth.IsUserLoggedIn && Ends.Count > 0;

    List<FoundBackup> Backups => _elsewhere.Backups;
    List<FoundBackup> Ends => _elsewhere.Ends;

    /// <summary>Lets the player restore one of their backups. Those that equal the local profile are shown only if there are no others.</summary>
    /// <param name="callback">Called when the profile has been restored.</param>
    public void Restore(Action? callback)
    {
        if (!IsAsking && BaseUser.Instance.Daily.BackupRestore.CheckCanRestore())
            StartRestoreFlow(callback);
    }

    void StartRestoreFlow(Action? callback) => Look(() => World.Current.Run(ShowRestoreConfirm(callback), nameof(RestoreController)), TellUnreachable);

    IEnumerable<Wait> ShowRestoreConfirm(Action? callback)
    {
        IsAsking = true;
        SceneManager.Instance.ShowLoading(alpha: 0);
        List<FoundBackup> others = [], same = [];
        HashSet<string?> shown = [null];
        var here = BaseUser.Instance.Deeds;
        foreach (var backup in Backups.ToList())
        {
            if (shown.Add(backup.Deeds))
                (backup.Deeds == here ? same : others).Add(backup);
            yield return Wait.NextTick;   // unpacking all at once would take longer than a frame
        }
        SceneManager.Instance.HideLoading();
        IsAsking = false;

        if (others.Count + same.Count > 0)
            Ask(LocalizeKey.REQUIRE_RESTORE, [Here(), .. (others.Count > 0 ? others : same).Select(it => it.AsChoice())], choice =>
            {
                if (choice?.Backup is { } backup)
                    BringHome(backup, callback, isCounted: true);
            });
        else
            PopUpUtils.ShowNotifyPopup(Backups is [var latest, ..] ? FirebaseRDB.WhyNotRestored(latest.IsDeleted ? ReplyStatus.NotFound : ReplyStatus.DataLoss) : FirebaseRDB.NoSuchId);
    }

    /// <summary>
    /// After a sign-in, lets the player continue the account's progress. Not limited per day, because shared computers need it often.
    /// </summary>
    public void OfferBackup(ReplyStatus signIn)
    {
        if (signIn == ReplyStatus.Ok)
            BringHomeOr(() => SocialManager.Instance.Achievements.Follow(keepsProgress: true), TellUnreachable, leftOpen: Auth.Instance.LogOutUser);   // maybe the wrong account
    }

    /// <summary>Starts the prologue. If the player is signed in, first looks for a backup to continue: they may not be new.</summary>
    /// <param name="beginning">Starts the prologue. Not called if a backup is loaded.</param>
    public void AskBeforeBeginning(Action beginning)
    {
        if (!Auth.IsUserLoggedIn)
            beginning();
        else if (!IsAsking)
            BringHomeOr(beginning, unreachable: beginning, leftOpen: () =>
            {
                Auth.Instance.LogOutUser();
                beginning();
            });
    }

    /// <summary>Looks for progress from other machines, without asking the player about it yet. Doesn't call `then` if that fails.</summary>
    public void LookElsewhere(Action? then = null) => FirebaseRDB.Instance.FindBackups(_look.Begin(backups =>
    {
        if (IsAsking || backups == null)
            return;

        _elsewhere.Take(backups);
        then?.Invoke();
    }));

    /// <summary>
    /// Loads the player's progress from another machine if it only continues the local profile. If the search for it isn't over, because the disk with the
    /// backups was asleep, waits for that, but not forever.
    /// </summary>
    /// <param name="then">Called after that, or at once if there is nothing to load. Not called if loading fails.</param>
    public void CatchUp(Action then)
    {
        if (Auth.IsUserLoggedIn && _look.IsUnderWay)
            World.Current.Run(AwaitLook(then), nameof(RestoreController));
        else if (IsDue && _elsewhere.Next is { } next)
            BringHome(next, then);
        else
            then();
    }

    IEnumerable<Wait> AwaitLook(Action then)
    {
        SceneManager.Instance.ShowLoading(alpha: 0, Patience.Seconds);
        yield return Patience.Until(() => !_look.IsUnderWay);
        SceneManager.Instance.HideLoading();
        _look.Drop();   // if it takes too long; the map will look again
        CatchUp(then);
    }

    /// <summary>
    /// Asks the player on the world map which progress to continue, normally only once per run. Loads a backup without asking if there is no other
    /// choice. Returns false if it does nothing.
    /// </summary>
    public bool AskOnMap()
    {
        var asks = _elsewhere.Next == null;
        if (asks && Ends.TrueForAll(it => _asked.Any(it.Contains)))
            return false;

        var ends = Ends.ConvertAll(it => it.Id);
        var isDue = AskDue(_ => { }, leftOpen: () =>
        {
            if (!KnownBackups.IsOwnerKnown)
                Auth.Instance.LogOutUser();   // the last run may have ended before the player had confirmed that this is their account
        });
        if (asks && isDue)
            _asked.UnionWith(ends);
        return isDue;
    }

    /// <summary>
    /// Before a real-money purchase, asks which progress to continue, or loads the only choice. Reads the account's backups first if that has failed so
    /// far. False if the player can pay now.
    /// </summary>
    /// <param name="answered">Gets true if the player chooses to keep the local profile, otherwise false. Not called if they can pay at once.</param>
    public bool AskBeforePaying(Action<bool> answered)
    {
        if (!Auth.IsUserLoggedIn || IsUnderWay || !IsAccountUndecided)
            return AskDue(answered, leftOpen: () => answered(false));

        Look(found: () =>
        {
            if (!AskDue(answered, leftOpen: () => answered(false)))
                answered(true);
        }, unreachable: () =>
        {
            TellUnreachable();
            answered(false);
        });
        return true;
    }

    bool AskDue(Action<bool> answered, Action leftOpen)
    {
        if (IsAsking || !IsDue)
            return false;

        if (Ends.Find(it => it.IsDeleted) is { } deletion)
            AskToKeepAccount(deletion, answered);
        else
            AskWhich(Here(), answered, leftOpen);
        return true;
    }

    void AskToKeepAccount(FoundBackup deletion, Action<bool> answered) => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_ASK_DELETED), keepsIt =>
    {
        if (keepsIt)
            PlayOn(leftAside: [deletion]);
        else
            LeaveDeletedAccount();
        answered(keepsIt);
    });

    /// <summary>
    /// Deletes the account again, because this machine may have made a backup since it was deleted elsewhere. Then signs the player out. The local profile
    /// stays.
    /// </summary>
    void LeaveDeletedAccount() => Patience.Ask<bool>(FirebaseRDB.Instance.DeleteAccount, none: false, isDeleted =>
    {
        if (isDeleted)
        {
            KnownBackups.Forget();
            Auth.Instance.LogOutUser();
        }
        else
        {
            _asked.Clear();   // so that the map asks again
            BackupController.Failure();
        }
    });

    void BringHomeOr(Action otherwise, Action unreachable, Action leftOpen) => Look(() =>
    {
        if (Ends.TrueForAll(it => it.IsDeleted))
            otherwise();
        else
            AskWhich(Here(Auth.Instance.NameBefore), playsOn =>   // the local profile may be another player's
            {
                if (playsOn)
                    otherwise();
            }, leftOpen);
    }, unreachable);

    /// <summary>
    /// Asks the player which progress to continue. Loads a backup without asking if there is no other choice, but not during a battle, which would end.
    /// </summary>
    void AskWhich(ProgressChoice here, Action<bool> answered, Action leftOpen)
    {
        var isInBattle = SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY);
        var ends = Ends.FindAll(it => !it.IsDeleted).ConvertAll(it => it.AsChoice());
        if (isInBattle || (!here.Profile.IsNew && !Ends.Exists(_elsewhere.GoesOnFromHere)))
            ends.Insert(0, here);
        if (ends.Count > 1)
            Ask(LocalizeKey.ACCOUNT_ASK_SIGN_IN, ends, Go);
        else
            Go(ends[0]);

        void Go(ProgressChoice? choice)
        {
            if (choice == null)
            {
                leftOpen();
                return;
            }

            if (choice.Backup is { } backup)
                BringHome(backup, SceneUtils.GoToTitle);
            else
                PlayOn(leftAside: Backups);
            answered(choice.Backup == null);
        }
    }

    void Ask(string question, IReadOnlyList<ProgressChoice> choices, Action<ProgressChoice?> answered)
    {
        IsAsking = true;
        if (LoadingBar.Instance.IsShowLoading())
            LoadingBar.Instance.IComplete();   // on a first start, the loading bar would cover the question
        PopUpUtils.ShowRequirePopupBackup(question, choices, choice =>
        {
            IsAsking = false;
            answered(Auth.IsUserLoggedIn ? choice : null);
        });
    }

    void Look(Action found, Action unreachable)
    {
        IsAsking = true;
        _elsewhere.Forget();
        Patience.Ask<List<FoundBackup>?>(FirebaseRDB.Instance.FindBackups, none: null, backups =>
        {
            IsAsking = false;
            if (backups == null)
            {
                unreachable();
                return;
            }
            _elsewhere.Take(backups);
            found();
        });
    }

    /// <summary>The local profile as one of the choices, under that name or, if null, under the name in the profile.</summary>
    ProgressChoice Here(string? name = null)
    {
        var profile = ProfileSummary.Of(BaseUser.Instance);
        var time = BaseUser.Instance.QuestData.PlayedAt is > 0 and var playedAt ? playedAt : Backups.Find(it => KnownBackups.Past.Contains(it.Id))?.MadeAt;
        return new(name == null ? profile : profile with { Name = name }, ProgressChoice.OriginOf(World.Current.Host.Device.Name, time), Backup: null);
    }

    static void TellUnreachable() => PopUpUtils.ShowNotifyPopup(FirebaseRDB.WhyNotRestored(ReplyStatus.Unavailable));

    /// <summary>
    /// Keeps the local profile. Backs it up at once, so that other machines don't ask about the backups that the player decided against.
    /// </summary>
    void PlayOn(List<FoundBackup> leftAside)
    {
        KnownBackups.LeaveAside(leftAside.Select(it => it.Id));
        _elsewhere.Settle();
        SocialManager.Instance.Achievements.Follow(keepsProgress: true);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, PlayedOn);
    }

    /// <summary>
    /// Replaces the local profile by a backup. The local one is backed up first, unless nothing was done in it yet, or a backup already contains its progress.
    /// </summary>
    void BringHome(FoundBackup backup, Action? callback, bool isCounted = false)
    {
        var hasAllHere = _elsewhere.HasAllHere;
        var hasDecided = isCounted || !hasAllHere || Backups.Exists(it => it != backup && !backup.Knows(it.Id));
        if (hasAllHere)
        {
            Finish(isKept: true);
            return;
        }
        IsAsking = true;
        Patience.Ask<bool>(answered => FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, LeftAside, answered, spared: backup), none: false, Finish);

        void Finish(bool isKept)
        {
            IsAsking = false;
            if (!isKept)
            {
                _asked.Clear();
                BackupController.Failure();
                return;
            }
            if (!KnownBackups.IsUntouched)   // the player got something while the backup was being written
            {
                BringHome(backup, callback, isCounted);
                return;
            }
            if (!FirebaseRDB.Instance.RestoreFromClound(backup, Backups, isCounted))
            {
                _elsewhere.PassOver(backup);
                PopUpUtils.ShowNotifyPopup(FirebaseRDB.WhyNotRestored(ReplyStatus.DataLoss));
                return;
            }

            _elsewhere.Settle();
            SocialManager.Instance.Achievements.Follow(keepsProgress: false);
            if (hasDecided)   // so that the player's other machines don't ask about the other backups
                FirebaseRDB.Instance.SaveToCloud(isCounted ? BackUpType.MANUAL : BackUpType.AUTO, Restored);
            callback?.Invoke();   // before the message, because the callback may close open popups
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH));
        }
    }
}
