namespace Lampway;

// How the tournament screen talks to the server. The player can leave at any time, and try again after a failure.
public partial class TournamentScene
{
    /// <summary>For how many seconds the screen may have nothing to show before the waiting sign appears. A quick answer doesn't need it.</summary>
    const float SecondsBeforeSign = .6f;

    /// <summary>Seconds between two requests to the server while a season's time is up, but the server hasn't ended it yet.</summary>
    const float SecondsBetweenTries = 10;

    /// <summary>The time limit, in seconds, for joining the tournament once the server has answered. That takes several requests.</summary>
    const float SecondsToSetUp = 3 * Patience.Seconds;

    /// <summary>Seconds between two updates of the leaderboards, because rivals fight meanwhile.</summary>
    const float SecondsBetweenReads = 60;

    /// <summary>
    /// `hall`: the tournament itself. `waiting`: the waiting sign. `refusal`: why the tournament can't be shown, and a button to try again. At most
    /// one of them is visible.
    /// </summary>
    public Node hall = null!, waiting = null!, refusal = null!;
    public Text refusalLb = null!;

    readonly Request<bool> _joining = new();
    IDisposable? _watch;
    bool _hasNews, _isNaming;
    double _askedAt, _readsAt, _givesUpAt = double.PositiveInfinity;
    DateTime _renewsAt = DateTime.MaxValue;
    string _shownSession = "";

    static FirebaseRDB Server => FirebaseRDB.Instance;
    static DateTime Now => FirebaseFunc.Instance.TimeServer;

    TimeSpan TimeLeft => Session.endSession > Now ? Session.endSession - Now : TimeSpan.Zero;

    public override void Activated()
    {
        EventManager.OnRestoreData += Close;   // in the other profile, the tournament may still be locked
        EventManager.OnUserInfoChange += HearOfPlayer;
        Enter();
    }

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        EventManager.OnUserInfoChange -= HearOfPlayer;
        Leave();
    }

    /// <summary>Asks the player to sign in if they haven't, unless there is no internet connection. The tournament needs an account.</summary>
    public override void OnShow()
    {
        if (!refusal.Active)
            PlayerService.Instance.CheckShowPopupLogin(LeaveUnlessSignedIn, showPopupError: false);
    }

    /// <summary>Closes the screen if it shows a season's result when the player returns to the game's window.</summary>
    public override void Suspended(bool suspended)
    {
        if (!suspended && hall.Active && !Session.isLiveSession)
            Close();
    }

    public override void Step()
    {
        var now = World.Clock.RealNow;
        var scenes = SceneManager.Instance;
        waiting.Active = !hall.Active && !refusal.Active && now > _askedAt + SecondsBeforeSign;
        fillAmountTimeRemainImg.fill = (float)(TimeLeft / (Session.endSession - Session.startSession));
        if (now > _givesUpAt)
            Refuse();
        if (Now >= _renewsAt)
            Connect();
        if (hall.Active && now > _readsAt)
            ReadBoards();
        if (!_isNaming || scenes.IsBusy || scenes.IsSceneInAnyStack(SceneNameConstants.TOURNAMENT_SET_NAME))
            return;

        // Nobody can take part without a name.
        _isNaming = false;
        if (Player.userName == "")
            Close();
    }

    public void OnClickRetryBtn()
    {
        Enter();
        OnShow();
    }

    void Enter()
    {
        hall.Active = false;
        refusal.Active = false;
        _askedAt = World.Clock.RealNow;
        if (!GlobalFunction.IsConnect(showNotify: false))
            Refuse();
        else if (Auth.IsUserLoggedIn)
            Connect();
    }

    /// <summary>Called when the player's account, name or flag has changed. Connects to the tournament if needed, or shows name and flag.</summary>
    void HearOfPlayer()
    {
        if (_watch == null && Auth.IsUserLoggedIn)
            Enter();
        else
            ShowPlayer();
    }

    void LeaveUnlessSignedIn(bool isSignedIn)
    {
        if (!isSignedIn)
            SceneManager.Instance.Close(this, () => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE)));
    }

    void Connect()
    {
        Leave();
        _givesUpAt = World.Clock.RealNow + Patience.Seconds;
        _watch = Server.WatchTournament(isRead =>
        {
            _givesUpAt = World.Clock.RealNow + SecondsToSetUp;
            if (!isRead)
                Refuse();
            else if (Player.userName == "")
                AskForName();
            else
                SetUp();
        });
    }

    void Leave()
    {
        _watch?.Dispose();
        _watch = null;
        _joining.Drop();
        _givesUpAt = double.PositiveInfinity;
        _renewsAt = DateTime.MaxValue;
    }

    void AskForName()
    {
        _isNaming = true;
        _givesUpAt = double.PositiveInfinity;
        SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);
    }

    /// <summary>Joins the tournament on the server, and again if the season or the player's record changes meanwhile. Then shows it.</summary>
    void SetUp()
    {
        _hasNews = _joining.IsUnderWay;
        if (_hasNews)
            return;

        Server.TournamentInit(_joining.Begin(isTaken =>
        {
            if (_hasNews)
                SetUp();
            else if (isTaken)
                Welcome();
            else
                Refuse();
        }));
    }

    void Welcome()
    {
        _givesUpAt = double.PositiveInfinity;
        var renewsAt = Session.isLiveSession && Session.endSession < Now.Date.AddDays(1) ? Session.endSession : Now.Date.AddDays(1);
        _renewsAt = renewsAt > Now ? renewsAt : Now.AddSeconds(SecondsBetweenTries);

        if (Session.isLiveSession && Session.endSession <= Now)
            return;   // the server hasn't ended the season yet, so there is no result to show

        LoadUI();
        Service.NoteVisit();
        BattlePassService.Instance.CheckResetData(TournamentService.GetCurrentSeason());
        this.PostEvent(EventID.LoadCompleteTournament, Player.rank);
        if (btnPlay.Active)
            TutorialStep44.BeginAt(btnPlay);
    }

    void ReadBoards()
    {
        _readsAt = World.Clock.RealNow + SecondsBetweenReads;
        Contents.ReloadUI();
    }

    void Refuse()
    {
        Leave();
        hall.Active = false;
        refusal.Active = true;
        refusalLb.key = GlobalFunction.IsConnect(showNotify: false) ? LocalizeKey.SERVER_MAINTAINANCE : LocalizeKey.REQUIRE_INTERNET;
    }
}
