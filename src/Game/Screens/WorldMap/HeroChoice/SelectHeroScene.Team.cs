namespace Lampway;

// The heroes in the choice of heroes: the list of all, and the team of up to three.
public partial class SelectHeroScene
{
    /// <summary>The scroll area with a button for each hero.</summary>
    public BaseScrollView scrollView = null!;
    public ButtonHeroUI heroTemplate = null!;

    /// <summary>The places in the team.</summary>
    public List<ButtonSelectHeroUI> listChoiceGo = [];

    /// <summary>Signs on free places that ask for another hero. Hidden if no hero is left, or if a larger team would break the rules.</summary>
    public List<Node> calls = [];

    /// <summary>`lbTeam`: the title above the team; `lbWarning`: what replaces it if the team is too large for the rules.</summary>
    public Text lbTeam = null!, lbWarning = null!;

    readonly List<ButtonHeroUI> _mapBtnHero = [];

    List<int> Team => [.. listChoiceGo.Select(slot => slot.btnHero).OfType<ButtonHeroUI>().Select(hero => hero.id)];

    /// <summary>True if at least one hero is chosen.</summary>
    public bool CheckSelectedHero() => Team.Count > 0;

    public bool IsFull => listChoiceGo.TrueForAll(slot => slot.Node.Active);

    public bool IsInTeam(int heroId) => Team.Contains(heroId);

    public Node? ButtonOf(int heroId) => _mapBtnHero.Find(hero => hero.id == heroId)?.Node;

    public Node FirstButton => _mapBtnHero[0].Node;

    /// <summary>Called when the player has clicked the hint to choose a hero, or that hero. The first hero of the list then joins the team.</summary>
    public void OnCloseSelectHeroTutorial()
    {
        if (_mapBtnHero is [{ btnSelected: null } first, ..])
            first.OnClickBtn();
    }

    /// <summary>Lists the heroes, beginning with those last chosen since the game was started, and puts the proposed team on its places.</summary>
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
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.UNLOCK_HERO_NOTICE, LocalizeUtils.GetHeroName(hero.id)));   // the hero room isn't open in battles
        else if (!hero.IsAvailable)
            GoToHeroScene(hero.id);
        else if (hero.btnSelected is { } slot)
            ClickBtnSlot(slot);
        else if (Join(hero))
            ShowRules();
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.POPUP_NOTIFY_FULLSLOTHERO));
    }

    /// <summary>Removes the hero in this place from the team, except the guest of a feast.</summary>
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

    /// <summary>Adds a hero to the team. False if it is full.</summary>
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
