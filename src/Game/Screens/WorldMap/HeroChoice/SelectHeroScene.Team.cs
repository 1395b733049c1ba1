namespace Lampway;

// The heroes, and the three who go.
public partial class SelectHeroScene
{
    /// <summary>Holds a button for each hero.</summary>
    public BaseScrollView scrollView = null!;
    public ButtonHeroUI heroTemplate = null!;

    /// <summary>The places in the team.</summary>
    public List<ButtonSelectHeroUI> listChoiceGo = [];

    /// <summary>Call for somebody from the free places: from as many as there are heroes left who could go, and none if one more would break the rules.</summary>
    public List<Node> calls = [];

    /// <summary>Stand over the team. The second tells that it is too large for the rules.</summary>
    public Text lbTeam = null!, lbWarning = null!;

    readonly List<ButtonHeroUI> _mapBtnHero = [];

    List<int> Team => [.. listChoiceGo.Select(slot => slot.btnHero).OfType<ButtonHeroUI>().Select(hero => hero.id)];

    /// <summary>Whether anybody goes.</summary>
    public bool CheckSelectedHero() => Team.Count > 0;

    public bool IsFull => listChoiceGo.TrueForAll(slot => slot.Node.Active);

    public bool IsInTeam(int heroId) => Team.Contains(heroId);

    public Node? ButtonOf(int heroId) => _mapBtnHero.Find(hero => hero.id == heroId)?.Node;

    /// <summary>The first hero joins, as if he had been pressed.</summary>
    public void OnCloseSelectHeroTutorial()
    {
        if (_mapBtnHero is [{ btnSelected: null } first, ..])
            first.OnClickBtn();
    }

    /// <summary>Whoever went into such a battle last time stands ready. Those of the last battle are listed first.</summary>
    void ShowTeam()
    {
        var heroes = User.InfoData.GetListHero().OrderByDescending(hero => User.SettingData.LastTeam.Contains(hero.Id)).ThenByDescending(hero => hero.IsUnlock).ThenBy(hero => hero.Id).ToList();
        while (_mapBtnHero.Count < heroes.Count)
        {
            _mapBtnHero.Add(GameObjectUtils.AddChildren(heroTemplate, scrollView.scrollList.Content));
            _mapBtnHero[^1].callback = ClickBtnHero;
        }

        foreach (var slot in listChoiceGo)
        {
            slot.callback = ClickBtnSlot;
            slot.Deselect();
        }
        foreach (var (button, hero) in _mapBtnHero.Zip(heroes))
            button.SetData(hero, FeastKind.LevelOf(hero, _playType), IsAvailable(hero));
        foreach (var id in User.SettingData.GetTeam(_playType))
            Join(_mapBtnHero.First(button => button.id == id));
        scrollView.Scroll(0, duration: 0);

        bool IsAvailable(HeroItem hero) => hero.IsUnlock || FeastKind.IsGuest(hero.Id, _playType);
    }

    void ClickBtnHero(ButtonHeroUI hero)
    {
        if (!hero.IsAvailable && GamePlayUtils.IsOn)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.UNLOCK_HERO_NOTICE, LocalizeUtils.GetHeroName(hero.id)));   // no way leads from a battle to his room
        else if (!hero.IsAvailable)
            GoToHeroScene(hero.id);
        else if (hero.btnSelected is { } slot)
            ClickBtnSlot(slot);
        else if (Join(hero))
            ShowRules();
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.POPUP_NOTIFY_FULLSLOTHERO));
    }

    /// <summary>Whoever stands there leaves, unless the feast is his.</summary>
    void ClickBtnSlot(ButtonSelectHeroUI slot)
    {
        if (slot.btnHero is { } hero && FeastKind.IsGuest(hero.id, _playType))
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.can_not_change_hero));
            return;
        }

        slot.Deselect();
        ShowRules();
    }

    void ShowPlaces(bool isTooLarge, bool canGrow)
    {
        lbTeam.Node.Active = !isTooLarge;
        lbWarning.Node.Active = isTooLarge;
        lbTeam.key = CheckSelectedHero() ? LocalizeKey.TEAM : LocalizeKey.TEAM_EMPTY;
        var left = canGrow ? _mapBtnHero.Count(hero => hero is { IsAvailable: true, btnSelected: null }) : 0;
        foreach (var (slot, call) in listChoiceGo.Zip(calls))
            call.Active = !slot.Node.Active && left-- > 0;
    }

    /// <summary>False if the team is full.</summary>
    bool Join(ButtonHeroUI hero)
    {
        var free = listChoiceGo.Find(slot => !slot.Node.Active);
        free?.Select(hero);
        return free != null;
    }

    void GoToHeroScene(int id) => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_GOTO_UNLOCK_HERO), isYes =>
    {
        if (isYes)
            SceneManager.Instance.Close(this, () => SceneManager.Instance.AddScreen(SceneNameConstants.HERO_ROOM, id));
    });
}
