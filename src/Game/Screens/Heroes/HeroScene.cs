namespace Lampway;

/// <summary>
/// The hero room: on the left all heroes, in the middle the chosen one with his runes, on the right what he can do.
/// Over that, five tabs show him from one side each, and let him grow there.
/// </summary>
public partial class HeroScene : SceneController, IHandlesBackKey
{
    const int Nobody = -1;

    public RuneListHero heroList = null!;
    public UIHeroContentInfo heroDetails = null!;

    /// <summary>Seen while no tab is open.</summary>
    public HeroOverview overview = null!;

    /// <summary>Leads there from an open tab, and out of the room.</summary>
    public Node back = null!, close = null!;

    public ShopTabbarWidget tabbar = null!;

    /// <summary>In the order of the tabs.</summary>
    public List<ITabContentHeroInfo> contents = [];

    public HeroVoices voices = null!;
    public HeroRoomEvent hints = null!;

    int _heroId = Nobody;
    bool _isOpen;   // even if another screen covers it

    static IReadOnlyList<EventID> Changes { get; } =
        [EventID.ReloadHeroScene, EventID.RefreshHeroItem, EventID.RuneEquip, EventID.RuneUnEquip, EventID.OnReloadLimitNumberRune, EventID.HeroChangeSkin];

    bool IsTabOpen => back.Active;

    public override void Created()
    {
        heroList.OnClick += OnSelect;
        tabbar.onTabbarChanged += OnTabbarChanged;
    }

    public override void Activated()
    {
        foreach (var change in Changes)
            EventDispatcher.Instance.RegisterListener(change, Refresh);
        EventDispatcher.Instance.RegisterListener(EventID.HeroUnlock, Welcome);
        EventDispatcher.Instance.RegisterListener(EventID.HeroLevelUp, CongratulateOnLast);
        EventManager.OnRestoreData += Close;   // in another profile the chosen hero, his runes and his price are others
        if (_isOpen)
            UpdateUI();   // the screen that lay over the room may have changed everything
    }

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        foreach (var change in Changes)
            EventDispatcher.StopListening(change, Refresh);
        EventDispatcher.StopListening(EventID.HeroUnlock, Welcome);
        EventDispatcher.StopListening(EventID.HeroLevelUp, CongratulateOnLast);
        base.Deactivated();
    }

    /// <summary>Opened with a hero's id it shows him, else the first.</summary>
    public override void OnSet(object? data)
    {
        _heroId = Nobody;
        _isOpen = true;
        CloseTab();
        heroList.ReloadData();
        Select(data as int? ?? 0);
    }

    public override void OnShow() => hints.Begin();

    public override void OnHide() => _isOpen = false;

    /// <summary>Closes the tab with all that is open in it; without a tab, the room.</summary>
    public void HandleBackey()
    {
        if (IsTabOpen)
        {
            CloseTab();
            UpdateUI();
        }
        else
        {
            Close();
        }
    }

    /// <summary>As if he had been tapped; of ids that aren't listed the nearest below.</summary>
    public void Select(int heroId) => heroList.SelectHero(heroId);

    /// <summary>Opens a tab as if it had been tapped.</summary>
    public void OpenTab(int index) => tabbar.SetSelected(index);

    /// <summary>Shows everything about the chosen hero anew.</summary>
    public void UpdateUI()
    {
        heroList.RefreshData();
        heroDetails.SetData(_heroId);
        if (IsTabOpen)
            contents[tabbar.activeIndex].SetData(_heroId);
        else
            overview.SetData(_heroId);
        NotificationCenter.DefaultCenter.PostNotificationBadge(BadgeType.HeroSkill, BaseUser.Instance.InfoData.GetHeroItem(_heroId)!.GetPointSkill());
    }

    /// <summary>Who is chosen already has answered.</summary>
    void OnSelect(int heroId)
    {
        if (heroId == _heroId)
            return;

        _heroId = heroId;
        voices.Answer(heroId);
        UpdateUI();
    }

    void OnTabbarChanged(int index)
    {
        ShowOverview(false);
        UpdateUI();
    }

    void CloseTab()
    {
        tabbar.Deselect();
        ShowOverview(true);
    }

    void ShowOverview(bool isShown)
    {
        overview.Node.Active = isShown;
        back.Active = !isShown;
    }

    void Refresh(Component sender, object? change) => UpdateUI();

    /// <summary>However he came, he steps forward and says a word.</summary>
    void Welcome(Component sender, object? joined)
    {
        _heroId = Nobody;
        Select(((HeroItem)joined!).Id);
        heroDetails.Welcome();
        RatingService.Instance.Ask(RatingType.SUMMON_HERO);
    }

    /// <summary>It leads on to the question for a rating, so it comes only while that may be asked.</summary>
    static void CongratulateOnLast(Component sender, object? grown)
    {
        if (grown is HeroItem { IsAtHighestLevel: true } hero && BaseUser.Instance.EventData.IsCanRate)
            SceneManager.Instance.PopUp(SceneNameConstants.HeroLevelUpScene, new HeroLevelUpData([hero]));
    }
}
