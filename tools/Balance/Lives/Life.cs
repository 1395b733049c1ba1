namespace Lampway.Balance;

/// <summary>
/// One profile on its way down the road, from the prologue on. Its player comes twice a day for two battles. They pay as in play, each day brings
/// its gift, its videos and its quests, of which he claims what he has happened to finish, and between the battles he grows only by what the menus offer.
/// </summary>
/// <param name="mapsADay">So many new maps he wins at most; in the battles that are left he looks for stars, or trains.</param>
sealed class Life(string way, int seed, int mapsADay)
{
    public const int SittingsADay = 2, BattlesASitting = 2;

    const int MostDays = 200;
    const string Source = "life";

    readonly Savings _savings = new();
    readonly List<Arrival> _arrivals = [];
    int _gemsLeft, _gemsEarned, _wonToday;

    public SettingsStore Profile { get; init; } = SettingsStore.InMemory();

    /// <summary>When it begins, counted from the host's first moment.</summary>
    public TimeSpan Birth { get; init; }

    /// <summary>The gems of the whole life that didn't come from battles, by where they came from.</summary>
    public Dictionary<string, int> Income { get; } = [];

    /// <summary>On which he has played.</summary>
    public int Days { get; private set; }

    static BaseUser User => BaseUser.Instance;
    static Info Info => User.InfoData;

    /// <summary>Those that can be played. Later ones are in the profile already.</summary>
    static List<MapItem> Maps => Info.Maps.FindAll(map => World.Current.Content.TemplateNames.Contains(new Battleground(GameMode.CAMPAIGN, map.Id).Map));

    /// <summary>Until all maps of that difficulty are won, or he gives up.</summary>
    public List<Arrival> Play(DifficultyType last)
    {
        for (var day = 0; day < MostDays && PlayDay(day, last); day++) { }
        return _arrivals;
    }

    /// <summary>False if all maps of that difficulty are won.</summary>
    /// <param name="sittings">How often he comes that day.</param>
    public bool PlayDay(int day, DifficultyType last, int sittings = SittingsADay)
    {
        Days++;
        for (var battle = 0; battle < sittings * BattlesASitting; battle++)
        {
            var (sitting, place) = Math.DivRem(battle, BattlesASitting);
            var age = TimeSpan.FromDays(day + (double)sitting / SittingsADay) + TimeSpan.FromHours(place);
            using var trial = Start(age, day * SittingsADay * BattlesASitting + battle, out var player);
            if (place == 0)
                Arrive(day, isNewDay: sitting == 0);
            Grow();

            if (Maps.TrueForAll(map => map.StarsOf(last) > 0 || IsUncounted(map, last)))
                return false;

            if (player is SensibleBot reader)
                reader.HasPowerQuest = QuestManager.Instance.GetQuest(QuestType.Daily).Quests.Any(quest => quest is { questType: QUEST_TYPE.USE, data.IsComplete: false });
            Fight(trial, day);
            ClaimQuests();
        }
        return true;
    }

    /// <summary>The game, begun at that age with his profile.</summary>
    /// <param name="battle">Each has a number of its own, by which its dice fall.</param>
    public Trial Start(TimeSpan age, int battle, out Bot player)
    {
        var host = new BlindHost();
        host.Sleep(Birth + age);
        var dice = seed * 10_000 + battle;
        player = Bot.Ways[way](dice);
        var trial = new Trial(host, Profile, player, dice);
        trial.World.Step(1);
        return trial;
    }

    /// <summary>Nobody goes back to the prologue.</summary>
    static bool IsUncounted(MapItem map, DifficultyType difficulty) => map.Id == ConfigStatics.MapTutorialId && difficulty != DifficultyType.NORMAL;

    void Fight(Trial trial, int day)
    {
        var (map, difficulty) = NextBattle();
        var isNew = map.StarsOf(difficulty) == 0;
        var has = Possessions.Now(_gemsEarned);
        trial.Begin(new(GameMode.CAMPAIGN, map.Id), difficulty, Team(isNew));
        var outcome = trial.Play();
        Program.PrintFaults([outcome]);
        if (!isNew)
            return;

        if (_arrivals is not [.., { } last] || last.Map != map.Id || last.Difficulty != difficulty)
            _arrivals.Add(new(map.Id, difficulty, day, has, outcome));
        if (outcome.Stars > 0)
            _wonToday++;
        else
            _arrivals[^1] = _arrivals[^1] with { Defeats = _arrivals[^1].Defeats + 1 };
    }

    /// <summary>The next new map, if he still has the wish and the stars; else one that lacks stars, or the last that he won.</summary>
    (MapItem Map, DifficultyType Difficulty) NextBattle()
    {
        var (next, difficulty) = (from it in Enum.GetValues<DifficultyType>().Where(it => it is >= DifficultyType.NORMAL and <= DifficultyType.HELL)
                                  from map in Maps
                                  where map.StarsOf(it) == 0 && !IsUncounted(map, it)
                                  select (map, it)).First();
        if (!next.CheckUnlockDifficulty(difficulty))
            return (next, difficulty - 1);
        if (_wonToday < mapsADay)
            return (next, difficulty);

        var won = Maps.FindAll(map => map.Id != ConfigStatics.MapTutorialId && map.StarsOf(difficulty) > 0);
        return won is [] ? (next, difficulty) : (won.Find(map => !map.HasAllStars(difficulty)) ?? won[^1], difficulty);
    }

    /// <summary>Where he has won before, he takes his weakest hero along to learn.</summary>
    static List<int> Team(bool isNew)
    {
        var heroes = Info.GetListHero().Where(hero => hero.IsUnlock).Select(hero => hero.Id).OrderByDescending(hero => DataUtils.GetCombatPowerHero(hero)).ToList();
        var size = Enum.GetValues<SlotType>().Length;
        return isNew || heroes.Count <= size ? [.. heroes.Take(size)] : [.. heroes.Take(size - 1), heroes[^1]];
    }

    /// <summary>What waits for him: crystals, and once a day the gift and the videos of the world map. The guide brings the first runes.</summary>
    void Arrive(int day, bool isNewDay)
    {
        TimeManager.Setup(TimeManager.Now, isSyncSuccess: true);
        User.Daily.RefreshData();
        QuestManager.Instance.CalculateQuests();
        var mine = User.CrystalMine;
        mine.CheckUpgradeDone();
        Grant(new BaseItem(0, mine.GetCrystalToCollect(), ItemType.Topaz));
        mine.CollectCrystal();
        if (!isNewDay)
            return;

        _wonToday = 0;
        if (day == 0)
            TutorialManager.Instance.AddRune(AnyTutorialConstants.DIALOG_DAENA_9);
        var (design, gift) = (BaseData.Instance, User.Daily.Rollup.day_rollup);
        if (User.Daily.Rollup.Claim(gift))
            Note("gift", () => Grant(design.GetLocalData<DailyGiftLocalData>(LocalDataType.DailyGift, gift)!.Gift()));
        Note("videos", () => Grant([.. design.RowsOf<RewardVideoData>(LocalDataType.AdsRewardVideo).SelectMany(video => video.Gifts).Select(item => new BaseItem(item))]));
    }

    /// <summary>Back on the map, where a claim can finish the quest that counts them.</summary>
    void ClaimQuests()
    {
        EventDispatcher.Instance.PostEvent(EventID.OnworldmapActive);
        foreach (var type in QuestManager.AtHome)
            Note($"{type}", () => Claim(type));
    }

    /// <summary>All that he has finished there.</summary>
    public static void Claim(QuestType type)
    {
        var list = QuestManager.Instance.GetQuest(type);
        while (list.Quests.FirstOrDefault(quest => quest.data.CanReceive) is { } quest)
            list.Claim(quest, _ => { });
    }

    /// <summary>How many gems that brings.</summary>
    void Note(string source, Action earn)
    {
        var before = User.MoneyData.Ruby;
        earn();
        Income[source] = Income.GetValueOrDefault(source) + (int)(User.MoneyData.Ruby - before);
    }

    static void Grant(params BaseItem[] items) => RewardUtils.AddData(items, isSaveData: true, Source);

    void Grow()
    {
        var earned = (int)User.MoneyData.Ruby - _gemsLeft;
        _gemsEarned += earned;
        _savings.Spend(earned);
        RuneWork.Do(_savings);
        _gemsLeft = (int)User.MoneyData.Ruby;
    }
}

/// <param name="Day">From 0.</param>
/// <param name="First">How his first battle there went.</param>
/// <param name="Defeats">Before he won there.</param>
sealed record Arrival(int Map, DifficultyType Difficulty, int Day, Possessions Has, Outcome First, int Defeats = 0);
