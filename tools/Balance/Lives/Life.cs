namespace Lampway.Balance;

/// <summary>
/// Simulates one player's whole career, from the prologue on. The player comes twice a day for two battles, and in the evening for whatever else is open.
/// Battles cost and pay as in the real game, and between them the profile grows only through what the menus offer.
/// </summary>
/// <param name="mapsADay">The most new maps that the player wins in a day. In further battles they collect missing stars or train.</param>
sealed class Life(string way, int seed, int mapsADay)
{
    public const int SittingsADay = 2, BattlesASitting = 2;

    const int MostDays = 200;
    const string Source = "life";

    static readonly TimeSpan UntilEvening = TimeSpan.FromHours(14), ForABattle = TimeSpan.FromMinutes(10);

    readonly Savings _savings = new();
    int _gemsLeft, _gemsEarned, _wonToday, _begun;
    TimeSpan _now;

    public SettingsStore Profile { get; init; } = SettingsStore.InMemory();

    /// <summary>When the career begins, counted from <see cref="BlindHost.FirstMoment"/>.</summary>
    public TimeSpan Birth { get; init; }

    public Errands Errands { get; init; } = new(watchesVideos: true);

    /// <summary>What the player does in the evening, in this order.</summary>
    public IReadOnlyList<IPastime> Pastimes { get; init; } = [];

    /// <summary>The player goes on with the campaign until they have played this many minutes that day, or run out of energy.</summary>
    public int MinutesADay { get; init; }

    /// <summary>The days on which the player has played.</summary>
    public List<LifeDay> Days { get; } = [];

    /// <summary>The player's first battle on each map and difficulty, and what they owned then.</summary>
    public List<Arrival> Arrivals { get; } = [];

    LifeDay Today => Days[^1];

    static Info Info => BaseUser.Instance.InfoData;

    /// <summary>The campaign's maps that can be played. The profile also has later ones, which don't exist yet.</summary>
    static List<MapItem> Maps => Info.Maps.FindAll(map => World.Current.Content.TemplateNames.Contains(new Battleground(GameMode.CAMPAIGN, map.Id).Map));

    /// <summary>Plays until all maps on that difficulty are won, or for <see cref="MostDays"/>.</summary>
    public void Play(DifficultyType last)
    {
        for (var day = 0; day < MostDays && PlayDay(day, last); day++) { }
    }

    /// <summary>Plays one day. False if all maps on that difficulty are won.</summary>
    /// <param name="sittings">How many times the player comes that day.</param>
    public bool PlayDay(int day, DifficultyType last, int sittings = SittingsADay)
    {
        Days.Add(new(day, Days.LastOrDefault()));
        for (var sitting = 0; sitting < sittings; sitting++)
        {
            _now = TimeSpan.FromDays(day + (double)sitting / SittingsADay);
            for (var battle = 0; battle < BattlesASitting; battle++)
            {
                if (!TravelOn(last, arrives: battle == 0, isNewDay: battle + sitting == 0))
                    return false;
            }
        }

        _now = TimeSpan.FromDays(day) + UntilEvening;
        DueTonight().ForEach(pastime => pastime.Spend(this));
        while (Today.Minutes < MinutesADay && Today.Waits == 0)
        {
            if (!TravelOn(last))
                return false;
        }
        return true;
    }

    /// <summary>Starts the game at the present moment of the career, with the player's profile.</summary>
    /// <param name="server">The server's data about the player, if it has any.</param>
    public Trial Start(out Bot player, IReadOnlyDictionary<string, string?>? server = null)
    {
        var host = new BlindHost();
        host.Sleep(Birth + _now);
        var dice = seed * 10_000 + _begun++;
        player = Bot.Ways[way](dice);
        var trial = new Trial(host, Profile, player, dice);
        if (server != null)
            Backend.Get<LocalDatabase>().Set(server);
        trial.World.Step(1);
        return trial;
    }

    /// <param name="heroes">Null for the strongest team.</param>
    public Outcome Fight(Trial trial, Battleground ground, DifficultyType difficulty, List<int>? heroes = null)
    {
        trial.Begin(ground, difficulty, heroes);
        var outcome = trial.Play();
        Battles.PrintFaults([outcome]);
        _now += ForABattle;
        Today.Add(outcome);
        return outcome;
    }

    List<IPastime> DueTonight()
    {
        using var trial = Start(out _);
        return [.. Pastimes.Where(pastime => pastime.IsDue)];
    }

    /// <summary>True for the prologue on harder difficulties: nobody plays that.</summary>
    static bool IsUncounted(MapItem map, DifficultyType difficulty) => map.Id == ConfigStatics.MapTutorialId && difficulty != DifficultyType.NORMAL;

    /// <summary>Plays one battle of the campaign, if there is enough energy. False if all maps on that difficulty are won.</summary>
    /// <param name="arrives">True if the player has been away for hours.</param>
    bool TravelOn(DifficultyType last, bool arrives = false, bool isNewDay = false)
    {
        using var trial = Start(out var player);
        if (arrives)
            Arrive(isNewDay);
        if (Maps[ConfigStatics.MapTutorialId].IsPassMap)
            TutorialManager.Instance.AddRune();   // players get some runes once, from the tutorial
        Grow();
        if (Maps.TrueForAll(map => map.StarsOf(last) > 0 || IsUncounted(map, last)))
            return false;

        var (map, difficulty) = NextBattle();
        if (!Pay(map, difficulty))
        {
            Today.Waits++;
            return true;
        }

        if (player is SensibleBot reader)
            reader.HasPowerQuest = QuestManager.Instance.GetQuest(QuestType.Daily).Quests.Any(quest => quest is { questType: QUEST_TYPE.USE, data.IsComplete: false });
        var isNew = map.StarsOf(difficulty) == 0;
        var has = Possessions.Now(_gemsEarned);
        var outcome = Fight(trial, new(GameMode.CAMPAIGN, map.Id), difficulty, Team(map, difficulty));
        if (isNew)
            Note(map, difficulty, has, outcome);
        Errands.ClaimQuests();
        return true;
    }

    void Note(MapItem map, DifficultyType difficulty, Possessions has, Outcome outcome)
    {
        if (Arrivals is not [.., { } last] || last.Map != map.Id || last.Difficulty != difficulty)
            Arrivals.Add(new(map.Id, difficulty, Today.Day, has, outcome));
        if (outcome.Stars > 0)
            _wonToday++;
        else
            Arrivals[^1] = Arrivals[^1] with { Defeats = Arrivals[^1].Defeats + 1 };
    }

    /// <summary>Pays the energy for a battle. False if there isn't enough. The prologue is free.</summary>
    static bool Pay(MapItem map, DifficultyType difficulty)
    {
        BaseUser.Instance.EnergyUserData.CalculateEnergy();
        return map.Id == ConfigStatics.MapTutorialId || RewardUtils.Pay([DataUtils.GetEnergyPlayItem(GameMode.CAMPAIGN, difficulty)!], Source);
    }

    /// <summary>
    /// Chooses the next new map; if it is locked on that difficulty, the same map on the easier one, whose missing stars unlock it. Once the day's
    /// new maps are won, chooses a map that lacks stars or, without any, the last one won.
    /// </summary>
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

    /// <summary>Chooses the strongest team, and after each defeat the next strongest. On maps that are already won, the weakest hero comes along to train.</summary>
    List<int> Team(MapItem map, DifficultyType difficulty)
    {
        var heroes = Info.GetListHero().Where(hero => hero.IsUnlock).Select(hero => hero.Id).OrderByDescending(hero => DataUtils.GetCombatPowerHero(hero)).ToList();
        var others = Enum.GetValues<SlotType>().Length - 1;
        if (heroes.Count <= others)
            return heroes;

        if (map.StarsOf(difficulty) > 0)
            return [.. heroes.Take(others), heroes[^1]];

        var defeats = Arrivals.Find(arrival => (arrival.Map, arrival.Difficulty) == (map.Id, difficulty))?.Defeats ?? 0;
        var teams = (from first in Enumerable.Range(0, heroes.Count)
                     from second in Enumerable.Range(first + 1, heroes.Count - first - 1)
                     from third in heroes.Skip(second + 1)
                     select (List<int>)[heroes[first], heroes[second], third]).OrderByDescending(team => team.Sum(DataUtils.GetCombatPowerHero)).ToList();
        return teams[defeats % teams.Count];
    }

    void Arrive(bool isNewDay)
    {
        if (isNewDay)
            _wonToday = 0;
        Errands.Arrive(isNewDay);
    }

    void Grow()
    {
        var earned = (int)BaseUser.Instance.MoneyData.Ruby - _gemsLeft;
        _gemsEarned += earned;
        _savings.Spend(earned);
        RuneWork.Do(_savings);
        _gemsLeft = (int)BaseUser.Instance.MoneyData.Ruby;
    }
}

/// <summary>The player's first battle on a map, on one difficulty.</summary>
/// <param name="Day">The day of the career, counted from 0.</param>
/// <param name="Has">What the player owned before that battle.</param>
/// <param name="First">The result of that battle.</param>
/// <param name="Defeats">How many battles the player lost there before winning the map.</param>
sealed record Arrival(int Map, DifficultyType Difficulty, int Day, Possessions Has, Outcome First, int Defeats = 0);
