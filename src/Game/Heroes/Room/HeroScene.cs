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

    public HeroVoices voices = null!;

    /// <summary>The light in which a hero joins.</summary>
    public Node welcome = null!;
    public SoundClip joins = null!;

    /// <summary>For the player's own heroes; the others have it beside their price.</summary>
    public Node trial = null!;

    const int Nobody = -1, CheerTrack = 1;
    const int FirstStrangerOfSample = (int)HeroType.Elduin;

    /// <summary>Where the chosen hero stands, from the middle of the screen.</summary>
    static readonly Vector2 Stage = new(-202, 60);

    int _heroId = Nobody;

    static IReadOnlyList<EventID> Changes { get; } =
        [EventID.ReloadHeroScene, EventID.RefreshHeroItem, EventID.RuneEquip, EventID.RuneUnEquip, EventID.HeroChangeSkin];

    /// <summary>A player halfway down the road, with a bag of runes and something to spend. The last heroes he hasn't got yet.</summary>
    public override object? Sample
    {
        get
        {
            var user = BaseUser.Instance;
            UsualPlayer.GrowUpTo(map: 10);
            RewardUtils.AddData([new BaseItem(0, 2500, ItemType.Ruby), new BaseItem(0, 8000, ItemType.Topaz)], isSaveData: false, "sample");
            foreach (var place in Enumerable.Range(0, 36))
                user.Accessories.RuneData.AddRune(new RuneItem((RuneType)(place % (int)RuneType.None), star: place / 9 + 1, level: place % 4 * 2));
            foreach (var hero in user.InfoData.Heroes.Where(hero => hero.Id >= FirstStrangerOfSample))
            {
                user.Accessories.RuneData.ClearHeroRunes(hero.Id);
                hero.SetUnlock(false);
                hero.SetLevel(1);
                hero.ResetAllLevelSkill();
                BaseData.Instance.UpdateCacheHero(hero.Id);
            }
            return null;
        }
    }

    static Info Info => BaseUser.Instance.InfoData;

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
        EventDispatcher.Instance.RegisterListener(EventID.HeroUnlock, Welcome);
        EventDispatcher.Instance.RegisterListener(EventID.HeroLevelUp, CongratulateOnLast);
        EventManager.OnRestoreData += Close;   // in another profile the chosen hero, his runes and his price are others
    }

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        if (!EventDispatcher.IsNull)   // when the game ends, it may go first
        {
            foreach (var change in Changes)
                EventDispatcher.Instance.RemoveListener(change, Refresh);
            EventDispatcher.Instance.RemoveListener(EventID.HeroUnlock, Welcome);
            EventDispatcher.Instance.RemoveListener(EventID.HeroLevelUp, CongratulateOnLast);
        }
        base.Deactivated();
    }

    /// <summary>Opened with a hero's id it shows him, else the first.</summary>
    public override void OnSet(object? data)
    {
        (_heroId, welcome.Active) = (Nobody, false);
        CloseTab();
        heroList.ReloadData();
        Select(data as int? ?? 0);
    }

    /// <summary>As if he had been tapped; of ids that aren't listed the nearest below.</summary>
    public void Select(int heroId) => heroList.SelectHero(heroId);

    /// <summary>With a tab open, the back key closes only that.</summary>
    public override void OnBackKeyPressed()
    {
        CloseTab();
        UpdateUI();
    }

    /// <summary>Opens a tab as if it had been tapped.</summary>
    public void OpenTab(int index) => tabbar.SetSelected(index);

    /// <summary>Lends him to the player for a battle.</summary>
    public void HeroTrial() => Info.GetHeroItem(_heroId)!.BeginTrial();

    /// <summary>Shows everything about the chosen hero anew.</summary>
    public void UpdateUI()
    {
        var isOwned = Info.CheckUnlockHero(_heroId);
        heroList.RefreshData();
        heroDetails.SetData(_heroId);
        heroDetails.splashArt.figure.look = isOwned ? Look.Normal : Look.Grey;
        trial.Active = isOwned;
        if (IsTabOpen)
            contents[tabbar.activeIndex].SetData(_heroId);
        else
            overview.SetData(_heroId);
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
        (CanProcessBackKey, overview.Node.Active) = (true, false);
        UpdateUI();
    }

    void CloseTab()
    {
        tabbar.Deselect();
        (CanProcessBackKey, overview.Node.Active) = (false, true);
    }

    void Refresh(Component sender, object? change) => UpdateUI();

    /// <summary>However he came, he steps out of the grey, cheers and says a word.</summary>
    void Welcome(Component sender, object? joined)
    {
        var hero = (HeroItem)joined!;
        _heroId = Nobody;
        Select(hero.Id);

        welcome.Active = false;
        welcome.Active = true;
        heroDetails.splashArt.figure.Play(AnimationConstants.CHEER_NAME, track: CheerTrack);
        SoundManager.Instance.PlaySound(joins);
        HudTextManager.Instance.ShowGiftText(LocalizeUtils.GetHeroName(hero.Id), Stage);
    }

    static void CongratulateOnLast(Component sender, object? grown)
    {
        if (grown is HeroItem hero && hero.Level == LockScene.Instance.LimitMaxLevelHero)
            SceneManager.Instance.PopUp(SceneNameConstants.HeroLevelUpScene, new HeroLevelUpData([hero]));
    }
}
