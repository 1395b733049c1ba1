namespace Lampway;

/// <summary>The home screen, from which battles begin: for now a list of the maps that can be played.</summary>
public class WorldMapScene : SceneController
{
    const float SecondsBetweenCards = .07f, SecondsBeforeDay = .2f;

    static readonly PerWorld<Wishes> Next = new(() => new());

    /// <summary>Those who go into every battle.</summary>
    public List<HeroType> heroes = [];

    /// <summary>Its pages hold the cards.</summary>
    public Pager road = null!;

    /// <summary>One for each difficulty, in their order.</summary>
    public List<Toggle> levels = [];

    public Text energy = null!, stars = null!;

    readonly List<MapCard> _cards = [];
    DifficultyType _difficulty;

    /// <summary>Its buttons move in when it is next shown.</summary>
    public static bool CanShowAnimastionUI { get => Next.Value.Intro; set => Next.Value.Intro = value; }

    /// <summary>The player comes from a victory at that feast, and may be led back to it.</summary>
    public static bool CanShowHalloweenMap { get => Next.Value.Halloween; set => Next.Value.Halloween = value; }
    public static bool CanShowChristmasMap { get => Next.Value.Christmas; set => Next.Value.Christmas = value; }
    public static bool CanShowNewYearMap { get => Next.Value.NewYear; set => Next.Value.NewYear = value; }

    static BaseUser User => BaseUser.Instance;

    /// <summary>Maps of the mine, the feasts and the tournament have numbers of their own.</summary>
    static bool IsFromTheRoad => GameStatic.IsCampaignMode(StartGameData.selectedMode);

    public override void Activated() => Run(FollowTheClock());

    /// <param name="data">The result of the battle that the player comes from, if any.</param>
    public override void OnSet(object? data)
    {
        CanProcessBackKey = true;
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
        SoundManager.Instance.SetStateMusicEnvironment(isMute: true);

        road.Node.GetAll(_cards);
        _difficulty = IsFromTheRoad ? StartGameData.selectedDifficulty : DifficultyType.NORMAL;
        levels[(int)_difficulty].on = true;
        ShowCards();

        var won = IsFromTheRoad && data is RewardGamePlayData { IsVictory: true } result ? result : null;
        var seen = MapToSee(won);
        var cardsAPage = _cards.Count / road.PageCount;
        road.Page = _cards.FindIndex(card => card.map == seen) / cardsAPage;
        foreach (var (place, card) in _cards.Index())
        {
            if (CanShowAnimastionUI)
                card.Arrive(delay: place % cardsAPage * SecondsBetweenCards);
            if (card.map == won?.MapId)
                card.Celebrate();
            else if (won is { IsMapUnlocked: true } && card.map == won.MapId + 1)
                card.Unlock();
        }
        CanShowAnimastionUI = false;
        Step();
    }

    /// <summary>Energy comes back while the player looks on.</summary>
    public override void Step()
    {
        RootScene.Instance.IReloadCampaignEnergy();
        energy.Write($"{User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)}");
        stars.Write($"{User.InfoData.GetNumberStar((StarType)_difficulty)}/{_cards.Count * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR}");
    }

    public override void OnBackKeyPressed() => OnClickBack();

    public void OnClickBack() => SceneManager.Instance.Screen(SceneNameConstants.MAIN_MENU);

    public void OnClickTurn(int pages) => road.Page += pages;

    public void OnChangeLevel(bool isOn)
    {
        if (!isOn || _cards.Count == 0)
            return;

        _difficulty = (DifficultyType)levels.FindIndex(static level => level.on);
        ShowCards();
    }

    public void Play(int map)
    {
        new Battleground(GameMode.CAMPAIGN, map).Choose(_difficulty);
        StartGameData.ChooseHeroes(heroes.ConvertAll(hero => (int)hero));
        GamePlayUtils.PlayGame(canShowLoading: true);
    }

    /// <summary>Where the player has just fought, or the map that he has opened by it. Else it is the next to be won, if there is one.</summary>
    int MapToSee(RewardGamePlayData? won)
    {
        var last = IsFromTheRoad ? StartGameData.selectedMapId : ConfigStatics.MapTutorialId;
        if (last == ConfigStatics.MapTutorialId)
            return User.InfoData.GetMapIdCurrent() + 1;

        return won is { IsMapUnlocked: true } ? Math.Min(last + 1, _cards[^1].map) : last;
    }

    void ShowCards() => _cards.ForEach(card => card.Show(_difficulty));

    /// <summary>Who leaves the game open finds the new day here: when the map comes up, at midnight, or once the server has told its time.</summary>
    static IEnumerable<Wait> FollowTheClock()
    {
        while (true)
        {
            BeginQuests();
            User.AnalyticData.CheckAndSetDailyDay();
            Array.ForEach(User.EventData.Feasts, feast => feast.CalculateData());
            yield return Wait.Seconds(SecondsBeforeDay);

            User.Daily.RefreshData();
            yield return Wait.Seconds(1);
        }
    }

    static void BeginQuests()
    {
        User.DailyQuestUserData.CalculateQuest();
        User.WeeklyQuestUserData.CalculateQuest();
        if (User.ShopData.GrowthData.IsOpen)
            User.ShopData.GrowthData.CalculateQuest();
        if (!EventService.Instance.CheckEventOnlineOpen(EventType.NewYear, canOpenNotInternet: false))
            return;

        User.EventData.NewYearEventData.DailyQuestData.CalculateQuest();
        User.EventData.NewYearEventData.AchievementQuestData.CalculateQuest();
    }

    sealed class Wishes
    {
        public bool Intro, Halloween, Christmas, NewYear;
    }
}
