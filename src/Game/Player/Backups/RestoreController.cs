namespace Lampway;

/// <summary>Leads the player back to his backups, and lets him choose with which progress he plays on. Whatever he says, all of them stay.</summary>
public class RestoreController : Singleton<RestoreController>
{
    // The occasions, which are noted beside his backups.
    const string Restored = "Click restore in Back Up/Restore scene";
    const string LeftAside = "[Account] Before another progress is brought home";
    const string PlayedOn = "[Account] Plays on with this progress";

    readonly ProgressElsewhere _elsewhere = new();

    /// <summary>Those about which the map has asked in this run.</summary>
    readonly HashSet<string> _asked = [];

    bool _isAsking;

    /// <summary>Another progress may take the place of this one.</summary>
    public bool IsUnderWay => _isAsking || IsDue;

    bool IsDue => Auth.IsUserLoggedIn && Ends.Count > 0;

    List<FoundBackup> Backups => _elsewhere.Backups;
    List<FoundBackup> Ends => _elsewhere.Ends;

    /// <summary>He has won, bought and been given nothing yet.</summary>
    static bool HasNothing => ProfileSummary.Of(BaseUser.Instance) is { IsNew: true } profile
        && profile.Gems <= LockScene.Instance.InitialGem && profile.Crystals <= LockScene.Instance.InitialCrystal;

    /// <summary>Shows all his backups beside what is here, but for those that are the same.</summary>
    /// <param name="callback">Runs when the profile has been restored.</param>
    public void Restore(Action? callback)
    {
        if (!_isAsking && BaseUser.Instance.Daily.BackupRestore.CheckCanRestore())
            StartRestoreFlow(callback);
    }

    void StartRestoreFlow(Action? callback) => Look(() => World.Current.Run(ShowRestoreConfirm(callback), nameof(RestoreController)), TellUnreachable);

    IEnumerable<Wait> ShowRestoreConfirm(Action? callback)
    {
        _isAsking = true;
        SceneManager.Instance.ShowLoading(alpha: 0);
        List<FoundBackup> others = [], same = [];
        HashSet<string?> shown = [null];
        var here = BaseUser.Instance.Deeds;
        foreach (var backup in Backups.ToList())
        {
            if (shown.Add(backup.Deeds))
                (backup.Deeds == here ? same : others).Add(backup);
            yield return Wait.NextTick;   // all at once would take longer than a frame
        }
        SceneManager.Instance.HideLoading();
        _isAsking = false;

        if (others.Count + same.Count > 0)
            Ask(LocalizeKey.REQUIRE_RESTORE, [Here(), .. (others.Count > 0 ? others : same).Select(it => it.AsChoice())], choice =>
            {
                if (choice?.Backup is { } backup)
                    BringHome(backup, callback, isCounted: true);
            });
        else
            PopUpUtils.ShowNotifyPopup(Backups is [var latest, ..] ? FirebaseRDB.WhyNotRestored(latest.IsDeleted ? ReplyStatus.NotFound : ReplyStatus.DataLoss) : FirebaseRDB.NoSuchId);
    }

    /// <summary>Who signs in says with which progress he plays on, if there are two. That isn't limited: who shares a computer signs in often.</summary>
    public void OfferBackup(ReplyStatus signIn)
    {
        if (signIn == ReplyStatus.Ok)
            BringHomeOr(() => SocialManager.Instance.Achievements.Follow(keepsProgress: true), TellUnreachable, leftOpen: Auth.Instance.LogOutUser);   // it was the wrong name, maybe
    }

    /// <summary>Who is signed in and has yet to begin may have a backup: the game ended before that was home, or has lost its settings.</summary>
    public void AskBeforeBeginning(Action beginning)
    {
        if (!Auth.IsUserLoggedIn)
            beginning();
        else if (!_isAsking)
            BringHomeOr(beginning, unreachable: beginning, leftOpen: () =>
            {
                Auth.Instance.LogOutUser();
                beginning();
            });
    }

    /// <summary>For the map and the shop: they ask if he has played on elsewhere.</summary>
    public void LookElsewhere(Action? then = null) => FirebaseRDB.Instance.FindBackups(backups =>
    {
        if (_isAsking || backups == null)
            return;

        _elsewhere.Take(backups);
        then?.Invoke();
    });

    /// <summary>If he has only played on elsewhere since, that comes home before he goes on here.</summary>
    public void CatchUp(Action then)
    {
        if (IsDue && _elsewhere.Next is { } next)
            BringHome(next, then);
        else
            then();
    }

    /// <summary>True if there is something to ask. The map asks once in a run, however often he has played on there since.</summary>
    public bool AskOnMap()
    {
        var asks = _elsewhere.Next == null;
        if (asks && Ends.TrueForAll(it => _asked.Contains(it.Id) || it.Past.Any(_asked.Contains)))
            return false;

        var ends = Ends.ConvertAll(it => it.Id);
        var isDue = AskDue(_ => { }, leftOpen: () =>
        {
            if (KnownBackups.Past is [])
                Auth.Instance.LogOutUser();   // the game ended before he had said whether that is his account
        });
        if (asks && isDue)
            _asked.UnionWith(ends);
        return isDue;
    }

    /// <summary>The same before he pays: what he buys mustn't go with a progress that he leaves aside.</summary>
    /// <param name="answered">Hears whether he plays on with what is here. It isn't called if there is nothing to ask.</param>
    public bool AskBeforePaying(Action<bool> answered) => AskDue(answered, leftOpen: () => answered(false));

    bool AskDue(Action<bool> answered, Action leftOpen)
    {
        if (_isAsking || !IsDue)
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
        {
            PlayOn(leftAside: [deletion]);
        }
        else
        {
            KnownBackups.Forget();
            Auth.Instance.LogOutUser();
        }
        answered(keepsIt);
    });

    void BringHomeOr(Action otherwise, Action unreachable, Action leftOpen) => Look(() =>
    {
        if (Ends.TrueForAll(it => it.IsDeleted))
            otherwise();
        else
            AskWhich(Here(Auth.Instance.NameBefore), playsOn =>   // it may be another's progress
            {
                if (playsOn)
                    otherwise();
            }, leftOpen);
    }, unreachable);

    /// <summary>Who has nothing here that the others haven't isn't asked, unless his progress has parted.</summary>
    void AskWhich(ProgressChoice here, Action<bool> answered, Action leftOpen)
    {
        var ends = Ends.FindAll(it => !it.IsDeleted).ConvertAll(it => it.AsChoice());
        if (!here.Profile.IsNew && !Ends.Exists(_elsewhere.GoesOnFromHere))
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
        _isAsking = true;
        if (LoadingBar.Instance.IsShowLoading())
            LoadingBar.Instance.IComplete();   // on a first start it would lie over the question
        PopUpUtils.ShowRequirePopupBackup(question, choices, choice =>
        {
            _isAsking = false;
            answered(Auth.IsUserLoggedIn ? choice : null);
        });
    }

    void Look(Action found, Action unreachable)
    {
        _isAsking = true;
        _elsewhere.Settle();
        Patience.Ask<List<FoundBackup>?>(FirebaseRDB.Instance.FindBackups, none: null, backups =>
        {
            _isAsking = false;
            if (backups == null)
            {
                unreachable();
                return;
            }
            _elsewhere.Take(backups);
            found();
        });
    }

    /// <param name="name">Whose progress it is.</param>
    ProgressChoice Here(string? name = null)
    {
        var profile = ProfileSummary.Of(BaseUser.Instance);
        return new(name == null ? profile : profile with { Name = name }, Backups.Find(it => KnownBackups.Past.Contains(it.Id))?.Origin ?? "", Backup: null);
    }

    static void TellUnreachable() => PopUpUtils.ShowNotifyPopup(FirebaseRDB.WhyNotRestored(ReplyStatus.Unavailable));

    /// <summary>His backups say so at once: a machine that has none of what he leaves aside doesn't ask about it.</summary>
    void PlayOn(List<FoundBackup> leftAside)
    {
        KnownBackups.LeaveAside(leftAside);
        _elsewhere.Settle();
        SocialManager.Instance.Achievements.Follow(keepsProgress: true);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, PlayedOn);
    }

    /// <summary>What is here stays among his backups, too.</summary>
    void BringHome(FoundBackup backup, Action? callback, bool isCounted = false)
    {
        var hasChosen = isCounted || Ends.Count > 1 || !(HasNothing || _elsewhere.GoesOnFromHere(backup));
        if (HasNothing || _elsewhere.HasAllHere)
        {
            Finish(isKept: true);
            return;
        }
        _isAsking = true;
        Patience.Ask<bool>(answered => FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, LeftAside, answered, spared: backup), none: false, Finish);

        void Finish(bool isKept)
        {
            _isAsking = false;
            if (!isKept)
            {
                _asked.Clear();
                BackupController.Failure();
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
            if (hasChosen)
                FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, Restored);   // so that his other machines don't ask about the rest
            callback?.Invoke();   // first, for it may close what is open
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH));
        }
    }
}
