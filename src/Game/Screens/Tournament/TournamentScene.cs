namespace Lampway;

/// <summary>The tournament's main screen: the player's place, whom they could overtake next, the time left, and the rewards.</summary>
public partial class TournamentScene : SceneController
{
    [Authored] public TournamentContentUI Contents = null!;
    [Authored] public Image RankImg = null!;
    [Authored] public Text RankLb = null!, SeasonLb = null!, EnergyLb = null!;

    public Image playerFlag = null!, mapImg = null!, fillAmountTimeRemainImg = null!;
    public Text playerName = null!, mapLb = null!;
    public TimeRemainUI timeRemain = null!, timeToNext = null!;
    public TournamentStandingUI standing = null!;

    /// <summary>The season's result. Once the season is over, it takes the place of the map, the time left and the player's standing.</summary>
    public TournamentVerdictUI verdict = null!;
    public Node season = null!;

    /// <summary>
    /// `btnPlay`: the button to the battle. `bagCollection`: the button that collects the player's rewards. `nextSeason`: says that the next season
    /// begins in a moment. At most one of them is visible.
    /// </summary>
    public Node btnPlay = null!, bagCollection = null!, nextSeason = null!;

    /// <summary>The button to the game's community on a social network. Hidden if this build has no address for it.</summary>
    public Node btnComment = null!;

    static CurrSessionModel Session => Server.currDataSession;
    static UserTournamentModel Player => Server.currUserTournament;
    static TournamentService Service => TournamentService.Instance;

    public override void Created()
    {
        SocialManager.Instance.analytics.ViewTournament();
        btnComment.Active = SocialUtils.HasGroup;
        Contents.GroupRead += ShowStanding;
    }

    /// <summary>Makes the screen start with the leaderboard of the player's group.</summary>
    public override void OnSet(object? data) => _shownSession = "";

    public void OnClickPlayBtn()
    {
        if (GlobalFunction.IsConnect(showNotify: true))
            Service.CheckPlayTournament(PlayGame, isShowSelectHero: true);
        else
            SceneManager.Instance.GoHome();
    }

    public void OnClickCollectBtn()
    {
        var rewards = Server.ClaimReward();
        LoadUI();
        if (rewards.Count == 0)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.NOT_REWARD));
            return;
        }

        PopUpUtils.ShowGiftPopup(rewards);
        BaseUser.Instance.AutoSaveToCloud("[Rune] Back up when claim tournament");
    }

    public void OnClickRewardBtn() => SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_REWARD);
    public void OnClickRulesBtn() => SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_GUIDE);
    public void OnClickCommentBtn() => SocialUtils.OpenFacebookGroup();

    /// <summary>Lets the player choose another name. If they do, updates the leaderboard of their group and the open one.</summary>
    public void OnClickNameBtn() =>
        SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME, new TournamentSetNameData(isNamed => { if (isNamed) Contents.ReloadUI(); }));

    void PlayGame(PopupCallbackType answer)
    {
        EnergyLb.text = Service.EnergyText;   // the player may have bought energy
        if (answer == PopupCallbackType.Play && Session.isLiveSession)
        {
            GamePlayUtils.PlayGame(canShowLoading: true);
        }
        else if (answer is PopupCallbackType.Play or PopupCallbackType.Error)   // the season is over by now, or the server doesn't answer
        {
            Contents.ReloadUI();
            PopUpUtils.ShowNotifyError();
        }
    }

    void LoadUI()
    {
        var league = RankUserData.GetRankTypeById(Player.rank);
        hall.Active = true;
        refusal.Active = false;
        season.Active = Session.isLiveSession;
        verdict.Node.Active = !Session.isLiveSession;
        bagCollection.Active = !Player.IsNoneClaim;
        var isWaiting = !Session.isLiveSession && Player.IsNoneClaim;
        var isLong = Session.startWaitNewSession > Now;
        btnPlay.Active = Session.isLiveSession && Player.IsNoneClaim;
        nextSeason.Active = isWaiting && !isLong;
        timeToNext.Node.Active = isWaiting && isLong;

        ShowPlayer();
        RankImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.TournamentRankIcon((int)league));
        RankLb.key = LocalizeKey.TOURNAMENT_RANK + Player.rank;
        SeasonLb.text = LocalizeUtils.Pair(LocalizeUtils.GetText(LocalizeKey.SEASON_CURRENT), $"{Session.sessionCount}");
        EnergyLb.text = Service.EnergyText;
        mapImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.TournamentMapIcon(Service.Config.GetMapId()));
        mapLb.key = LocalizeKey.TOURNAMENT_MAP_NAME + Service.Config.GetMapId();
        timeRemain.Follow(() => (long)TimeLeft.TotalSeconds, LocalizeUtils.GetText(LocalizeKey.end_in), TimeRemainFormatType.DDHHMMSS);
        timeToNext.Follow(() => (long)(Session.startWaitNewSession - Now).TotalSeconds, LocalizeUtils.GetText(LocalizeKey.WILL_OPEN), TimeRemainFormatType.DDHHMMSS);

        if (_shownSession != Session.sessionId)
            Contents.ClearData();
        _shownSession = Session.sessionId;
        ShowStanding();
        ReadBoards();
    }

    void ShowPlayer()
    {
        playerName.ShowName(Player.userName);
        playerFlag.ShowFlag(Player.country);
    }

    void ShowStanding()
    {
        if (Session.isLiveSession)
            standing.SetData(Contents.Group, Player.rank);
        else
            verdict.SetData(Contents.Group, now: Player.rank, Player.Claimable);
    }
}
