namespace Lampway;

// What the server has to say, as long as the screen is open. Until then there is a way back, and one to try again.
public partial class TournamentScene
{
    /// <summary>A quick answer needs no sign that one is awaited.</summary>
    const float SecondsBeforeSign = .6f;

    /// <summary>How long after a season's end the server is asked again for the next. What it has to say by itself comes sooner.</summary>
    const float SecondsBetweenTries = 10;

    /// <summary>A server that has answered gets the time for some more requests, one after the other.</summary>
    const float SecondsToSetUp = 3 * Patience.Seconds;

    /// <summary>Rivals fight while he looks on.</summary>
    const float SecondsBetweenReads = 60;

    /// <summary>All but the way back; in its place, while there is nothing to show, why.</summary>
    public Node hall = null!, waiting = null!, refusal = null!;
    public Text refusalLb = null!;

    IDisposable? _watch;
    int _turn;
    bool _isSettingUp, _hasNews, _isNaming;
    double _askedAt, _readsAt, _givesUpAt = double.PositiveInfinity;
    DateTime _renewsAt = DateTime.MaxValue;
    string _shownSession = "";

    static FirebaseRDB Server => FirebaseRDB.Instance;
    static DateTime Now => FirebaseFunc.Instance.TimeServer;

    TimeSpan TimeLeft => Session.endSession > Now ? Session.endSession - Now : TimeSpan.Zero;

    public override void Activated()
    {
        EventManager.OnRestoreData += Close;   // another profile may have no part in it
        EventManager.OnUserInfoChange += HearOfPlayer;
        Enter();
    }

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        EventManager.OnUserInfoChange -= HearOfPlayer;
        Leave();
    }

    /// <summary>Nobody takes part without an account.</summary>
    public override void OnShow()
    {
        if (!refusal.Active)
            PlayerService.Instance.CheckShowPopupLogin(LeaveUnlessSignedIn, showPopupError: false);
    }

    /// <summary>Whoever comes back to the window after the season's end begins at the map.</summary>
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

        // Without a name nobody takes part.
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

    /// <summary>He has signed in, or has another name.</summary>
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
        _turn++;
        _isSettingUp = false;
        _givesUpAt = double.PositiveInfinity;
        _renewsAt = DateTime.MaxValue;
    }

    void AskForName()
    {
        _isNaming = true;
        _givesUpAt = double.PositiveInfinity;
        SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);
    }

    /// <summary>Once at a time, and again if there has been news meanwhile: each may bring more.</summary>
    void SetUp()
    {
        _hasNews = _isSettingUp;
        if (_isSettingUp)
            return;

        var turn = _turn;
        _isSettingUp = true;
        Server.TournamentInit(isTaken =>
        {
            if (turn != _turn)
                return;

            _isSettingUp = false;
            if (_hasNews)
                SetUp();
            else if (isTaken)
                Welcome();
            else
                Refuse();
        });
    }

    void Welcome()
    {
        _givesUpAt = double.PositiveInfinity;
        var renewsAt = Session.isLiveSession && Session.endSession < Now.Date.AddDays(1) ? Session.endSession : Now.Date.AddDays(1);
        _renewsAt = renewsAt > Now ? renewsAt : Now.AddSeconds(SecondsBetweenTries);

        if (Session.isLiveSession && Session.endSession <= Now)
            return;   // it is just being reckoned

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
