namespace Lampway;

/// <summary>Leads the player back to his backups, and lets him choose with which progress he plays on. Whatever he says, all of them stay.</summary>
public class RestoreController : Singleton<RestoreController>
{
    // The occasions, which are noted beside his backups.
    const string Restored = "Click restore in Back Up/Restore scene", LeftAside = "[Account] Before another progress is brought home", PlayedOn = "[Account] Plays on with this progress";

    /// <summary>Those about which the map has asked in this run, without an answer.</summary>
    readonly HashSet<string> _leftOpen = [];

    /// <summary>As they were at the last look.</summary>
    List<FoundBackup> _backups = [];

    /// <summary>Where his progress ends elsewhere, and he has yet to say whether he goes on from there.</summary>
    List<FoundBackup> _ends = [];

    bool _isAsking;

    /// <summary>Another progress may take the place of this one.</summary>
    public bool IsUnderWay => _isAsking || IsDue;

    bool IsDue => Auth.IsUserLoggedIn && _ends.Count > 0;

    static bool IsNew => ProfileSummary.Of(BaseUser.Instance).IsNew;

    /// <summary>Shows all his backups beside what is here, but for those that are the same.</summary>
    /// <param name="callback">Runs when the profile has been restored.</param>
    public void Restore(Action? callback)
    {
        if (!_isAsking && BaseUser.Instance.Daily.BackupRestore.CheckCanRestore())
            Look(() => World.Current.Run(OfferAll(callback), nameof(RestoreController)), TellUnreachable);
    }

    IEnumerable<Wait> OfferAll(Action? callback)
    {
        _isAsking = true;
        SceneManager.Instance.ShowLoading(alpha: 0);
        List<FoundBackup> others = [], same = [];
        HashSet<string?> shown = [null];
        var here = BaseUser.Instance.Deeds;
        foreach (var backup in _backups.ToList())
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
            PopUpUtils.ShowNotifyPopup(_backups is [var latest, ..] ? FirebaseRDB.WhyNotRestored(latest.IsDeleted ? ReplyStatus.NotFound : ReplyStatus.DataLoss) : FirebaseRDB.NoSuchId);
    }

    /// <summary>Who signs in says with which progress he plays on, if there are two. That isn't limited: who shares a computer signs in often.</summary>
    public void OfferBackup(ReplyStatus signIn)
    {
        if (signIn == ReplyStatus.Ok)
            BringHomeOr(() => SocialManager.Instance.Achievements.Follow(keepsProgress: true), TellUnreachable, leftOpen: Auth.Instance.LogOutUser);   // it was the wrong name, maybe
    }

    /// <summary>Who is signed in and has yet to begin may have a backup: the game ended before that was home, or has lost its settings.</summary>
    public void AskBefore(Action beginning)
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

    /// <summary>Whether he has played on elsewhere: then the map asks.</summary>
    public void LookElsewhere()
    {
        _ends = [];
        FirebaseRDB.Instance.FindBackups(Take);
    }

    /// <summary>If he has only played on elsewhere since, that comes home before he goes on here.</summary>
    public void CatchUp(Action then)
    {
        if (IsDue && _ends is [{ IsDeleted: false } end] && HoldsAllHere(end))
        {
            _ends = [];   // once: if it can't be played with, he goes on as he is
            BringHome(end, then);
        }
        else
        {
            then();
        }
    }

    /// <summary>True if there is something to ask. What he leaves open the map doesn't ask again in this run.</summary>
    public bool AskAgain()
    {
        if (!IsDue)
            LookElsewhere();   // for the next time: it may have been out of reach so far
        return !_ends.TrueForAll(it => _leftOpen.Contains(it.Id)) && AskDue(_ => { }, leftOpen: () => _leftOpen.UnionWith(_ends.Select(it => it.Id)));
    }

    /// <summary>The same before he pays: what he buys mustn't go with a progress that he leaves aside.</summary>
    /// <param name="answered">Hears whether he plays on with what is here. It isn't called if there is nothing to ask.</param>
    public bool AskFirst(Action<bool> answered) => AskDue(answered, leftOpen: () => answered(false));

    bool AskDue(Action<bool> answered, Action leftOpen)
    {
        if (_isAsking || !IsDue)
            return false;

        if (_ends.Find(it => it.IsDeleted) is { } deletion)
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
            Auth.Instance.LogOutUser();
        answered(keepsIt);
    });

    void BringHomeOr(Action otherwise, Action unreachable, Action leftOpen) => Look(() =>
    {
        if (_ends.TrueForAll(it => it.IsDeleted))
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
        var ends = _ends.FindAll(it => !it.IsDeleted).ConvertAll(it => it.AsChoice());
        if (!here.Profile.IsNew && !_ends.Exists(HoldsAllHere))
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
                PlayOn(leftAside: _backups);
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
        _ends = [];
        Patience.Ask<List<FoundBackup>?>(FirebaseRDB.Instance.FindBackups, none: null, backups =>
        {
            _isAsking = false;
            Take(backups);
            if (backups != null)
                found();
            else
                unreachable();
        });
    }

    void Take(List<FoundBackup>? backups)
    {
        _backups = backups ?? [];
        _ends = EndsOf(_backups);
        _ends.RemoveAll(KnownBackups.Includes);
        if (!IsNew || _ends.Exists(it => !HoldsNothing(it)))
            _ends.RemoveAll(HoldsNothing);

        if (_ends.Exists(it => !it.IsDeleted))
            PassOverCopies();

        static bool HoldsNothing(FoundBackup backup) => backup.Profile is { IsNew: true };
    }

    /// <summary>He needn't choose where there is nothing that he hasn't here, or has left aside before.</summary>
    void PassOverCopies()
    {
        HashSet<string?> past = [BaseUser.Instance.Deeds, KnownBackups.Last?.Deeds],
            aside = [.. _backups.Where(it => KnownBackups.Includes(it) && _ends.Exists(end => end.Past.Contains(it.Id))).Select(it => it.Deeds)];
        foreach (var end in _ends.FindAll(it => !it.IsDeleted))
        {
            if (past.Contains(end.Deeds))
                KnownBackups.AddSame(end);
            else if (!aside.Add(end.Deeds))
                KnownBackups.LeaveAside([end]);
        }
        _ends.RemoveAll(KnownBackups.Includes);
    }

    /// <summary>Nothing was done here since that backup, or since one from which it went on.</summary>
    static bool HoldsAllHere(FoundBackup backup) => KnownBackups.Last is { } last && (backup.Id == last.Id || backup.Past.Contains(last.Id)) && last.Deeds == BaseUser.Instance.Deeds;

    /// <summary>Those from which no other one goes on, and that weren't left aside for one. What can't be read counts for nothing.</summary>
    static List<FoundBackup> EndsOf(List<FoundBackup> backups)
    {
        var named = backups.SelectMany(it => it.Past.Concat(it.Aside)).ToHashSet();
        var ends = backups.FindAll(it => !named.Contains(it.Id));
        var damaged = ends.FindAll(it => !KnownBackups.Includes(it) && it is { IsDeleted: false, Profile: null });
        return damaged.Count == 0 ? ends : EndsOf([.. backups.Except(damaged)]);
    }

    /// <param name="name">Whose progress it is.</param>
    ProgressChoice Here(string? name = null)
    {
        var profile = ProfileSummary.Of(BaseUser.Instance);
        return new(name == null ? profile : profile with { Name = name }, _backups.Find(it => KnownBackups.Past.Contains(it.Id))?.Origin ?? "", Backup: null);
    }

    static void TellUnreachable() => PopUpUtils.ShowNotifyPopup(FirebaseRDB.WhyNotRestored(ReplyStatus.Unavailable));

    /// <summary>His backups say so at once, also to his other machines.</summary>
    void PlayOn(List<FoundBackup> leftAside)
    {
        KnownBackups.LeaveAside(leftAside);
        _ends = [];
        SocialManager.Instance.Achievements.Follow(keepsProgress: true);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, PlayedOn);
    }

    /// <summary>What is here stays among his backups, too.</summary>
    void BringHome(FoundBackup backup, Action? callback, bool isCounted = false)
    {
        var leavesAside = isCounted || _ends.Count > 1 || !(IsNew || HoldsAllHere(backup));
        if (IsNew || _backups.Exists(HoldsAllHere))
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
                BackupController.TellFailure();
                return;
            }
            if (!FirebaseRDB.Instance.RestoreFromClound(backup, _backups, isCounted))
            {
                PopUpUtils.ShowNotifyPopup(FirebaseRDB.WhyNotRestored(ReplyStatus.DataLoss));
                return;
            }

            _ends = [];
            SocialManager.Instance.Achievements.Follow(keepsProgress: false);
            if (leavesAside)
                FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, Restored);   // so that his other machines don't ask about the rest
            callback?.Invoke();   // first, for it may close what is open
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH));
        }
    }
}
