namespace Lampway;

/// <summary>
/// The hero room: on the left all heroes, in the middle the chosen one with his runes, on the right what he can do.
/// Over that, five tabs show him from one side each, and let him grow there.
/// </summary>
public partial class HeroScene : SceneController
{
    public RuneListHero heroList = null!;
    public UIHeroContentInfo heroDetails = null!;

    /// <summary>Seen while no tab is open.</summary>
    public HeroOverview overview = null!;

    public ShopTabbarWidget tabbar = null!;

    /// <summary>In the order of the tabs.</summary>
    public List<ITabContentHeroInfo> contents = [];

    int _heroId;

    static IReadOnlyList<EventID> Changes { get; } =
        [EventID.ReloadHeroScene, EventID.RefreshHeroItem, EventID.RuneEquip, EventID.RuneUnEquip, EventID.HeroChangeSkin];

    /// <summary>A player halfway down the road, with a bag of runes and something to spend.</summary>
    public override object? Sample
    {
        get
        {
            var user = BaseUser.Instance;
            UsualPlayer.GrowUpTo(map: 10);
            RewardUtils.AddData([new BaseItem(0, 2500, ItemType.Ruby), new BaseItem(0, 8000, ItemType.Topaz)], isSaveData: false, "sample");
            foreach (var place in Enumerable.Range(0, 36))
                user.Accessories.RuneData.AddRune(new RuneItem((RuneType)(place % (int)RuneType.None), star: place / 9 + 1, level: place % 4 * 2));
            return null;
        }
    }

    bool IsTabOpen => CanProcessBackKey;

    public override void Created()
    {
        heroList.OnClick += OnSelect;
        tabbar.onTabbarChanged += OnTabbarChanged;
    }

    public override void Activated()
    {
        foreach (var change in Changes)
            EventDispatcher.Instance.RegisterListener(change, Refresh);
    }

    public override void Deactivated()
    {
        if (!EventDispatcher.IsNull)   // when the game ends, it may go first
        {
            foreach (var change in Changes)
                EventDispatcher.Instance.RemoveListener(change, Refresh);
        }
        base.Deactivated();
    }

    /// <summary>Opened with a hero's id it shows him, else the first.</summary>
    public override void OnSet(object? data)
    {
        CloseTab();
        heroList.ReloadData();
        Select(data as int? ?? 0);
    }

    /// <summary>As if he had been tapped; of ids that aren't listed the nearest below.</summary>
    public void Select(int heroId) => heroList.SelectHero(heroId);

    /// <summary>With a tab open, the back key closes only that.</summary>
    public override void OnBackKeyPressed() => CloseTab();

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
    }

    void OnSelect(int heroId)
    {
        _heroId = heroId;
        UpdateUI();
    }

    void OnTabbarChanged(int index)
    {
        (CanProcessBackKey, overview.Node.Active) = (true, false);
        UpdateUI();
    }

    void CloseTab()
    {
        tabbar.Deselect();
        (CanProcessBackKey, overview.Node.Active) = (false, true);
        overview.SetData(_heroId);
    }

    void Refresh(Component sender, object? change) => UpdateUI();
}
