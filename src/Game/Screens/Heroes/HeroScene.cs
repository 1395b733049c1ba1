namespace Lampway;

/// <summary>
/// The hero room: all heroes on the left, the chosen one with its runes in the middle, an overview on the right. Five tabs replace the overview by
/// details. In some of them, the player can improve the hero.
/// </summary>
public partial class HeroScene : SceneController, IHandlesBackKey
{
    const int Nobody = -1;

    public RuneListHero heroList = null!;
    public UIHeroContentInfo heroDetails = null!;

    /// <summary>Shown while no tab is open.</summary>
    public HeroOverview overview = null!;

    /// <summary>`back`: the button from an open tab to the overview; `close`: the button that closes the room.</summary>
    public Node back = null!, close = null!;

    public ShopTabbarWidget tabbar = null!;

    /// <summary>The pages, in the order of the tabs.</summary>
    public List<ITabContentHeroInfo> contents = [];

    public HeroVoices voices = null!;
    public HeroRoomEvent hints = null!;

    int _heroId = Nobody;
    bool _isOpen;   // stays true while another screen covers the room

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
        EventManager.OnRestoreData += Close;   // the chosen hero, the runes and the price may differ in another profile
        if (_isOpen)
            UpdateUI();   // the screen that covered the room may have changed everything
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

    /// <summary>Opens the room with the hero of the given id, or with the first one.</summary>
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

    /// <summary>Closes the open tab. Without one, closes the room.</summary>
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

    /// <summary>Chooses a hero as if it had been clicked. An id that isn't in the list chooses the next lower one.</summary>
    public void Select(int heroId) => heroList.SelectHero(heroId);

    /// <summary>Opens a tab as if it had been clicked.</summary>
    public void OpenTab(int index) => tabbar.SetSelected(index);

    /// <summary>Updates everything that is shown about the chosen hero.</summary>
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

    /// <summary>Called when a hero is chosen. Plays its voice and shows it, unless it was already chosen.</summary>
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

    /// <summary>Called when a hero joins while the room is open. Chooses and celebrates it.</summary>
    void Welcome(Component sender, object? joined)
    {
        _heroId = Nobody;
        Select(((HeroItem)joined!).Id);
        heroDetails.Welcome();
        RatingService.Instance.Ask(RatingType.SUMMON_HERO);
    }

    /// <summary>Congratulates the player on a hero's highest level, unless they have rated the game or were asked to do so lately.</summary>
    static void CongratulateOnLast(Component sender, object? grown)
    {
        if (grown is HeroItem { IsAtHighestLevel: true } hero && BaseUser.Instance.EventData.IsCanRate)
            SceneManager.Instance.PopUp(SceneNameConstants.HeroLevelUpScene, new HeroLevelUpData([hero]));
    }
}
