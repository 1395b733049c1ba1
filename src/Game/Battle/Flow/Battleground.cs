namespace Lampway;

/// <summary>Where a battle is fought, and against whom.</summary>
/// <param name="Mode">The kind of battle that leads there.</param>
/// <param name="MapId">Its number among the maps of that mode.</param>
public sealed record Battleground(GameMode Mode, int MapId)
{
    /// <summary>On so many maps in a row, towers open one after the other.</summary>
    const int MapsWithNews = 5;

    /// <summary>The name of its template.</summary>
    public string Map => Mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => PrefabPathUtils.DailyDungeonTopazMap(MapId),
        _ when IsEndless => PrefabPathUtils.TournamentMap(MapId),
        _ when FeastKind.Of(Mode) is { } feast => feast.MapTemplate(MapId),
        _ => PrefabPathUtils.Map(MapId),
    };

    /// <summary>What a developer calls it: the name of its file.</summary>
    public string Name => Path.GetFileName(Map);

    /// <summary>The text with what the player calls it.</summary>
    public string NameKey => FeastKind.Of(Mode)?.MapNameKey(MapId) ?? Mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => LocalizeKey.topaz_map_name,
        _ when IsEndless => LocalizeKey.TOURNAMENT_MAP_NAME,
        _ => LocalizeKey.MAP_NAME,
    } + MapId;

    public bool IsEndless => Mode is GameMode.TOURNAMENT or GameMode.HERO_TRIAL;

    /// <summary>Those on which it can be played. Each depth of the mine has its own, and the tournament only one.</summary>
    public IReadOnlyList<DifficultyType> Difficulties => Mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => [(DifficultyType)MapId],
        _ when IsEndless => [DifficultyType.NIGHTMARE],
        _ => [DifficultyType.NORMAL, DifficultyType.NIGHTMARE, DifficultyType.HELL],
    };

    /// <summary>Who comes there, and when. None if the mode has no level of that number.</summary>
    public TextFile? Level => Levels(Mode).ElementAtOrDefault(IsEndless ? GamePlayUtils.GetMapDataTournament(MapId) : MapId);

    /// <summary>All that have a map: the campaign first, then the mine, the feasts and the tournament.</summary>
    public static List<Battleground> All()
    {
        IEnumerable<Battleground> grounds =
        [
            .. from mode in (GameMode[])[GameMode.CAMPAIGN, GameMode.DAILY_DUNGEON_TOPAZ, .. FeastKind.All.Select(feast => feast.Mode)]
               from map in Enumerable.Range(0, Levels(mode).Count)
               select new Battleground(mode, map),
            .. GamePlayUtils.TournamentMaps.Select(map => new Battleground(GameMode.TOURNAMENT, map)),
        ];
        return [.. grounds.Where(ground => World.Current.Content.TemplateNames.Contains(ground.Map))];
    }

    /// <summary>Makes it the next battle.</summary>
    public void Choose(DifficultyType difficulty) =>
        StartGameData.SetData(Mode == GameMode.CAMPAIGN ? new MapPlayData(MapId, difficulty).GameMode : Mode, difficulty, MapId);

    /// <summary>None where the road has yet to be built, whose level is empty.</summary>
    IEnumerable<TowerInfo> LockedTowers => !IsEndless && Level is { } level ? CSVReader.Read(level).Take(1).SelectMany(ReadMapData.LocksOf) : [];

    /// <summary>Whether its level forbids that tower.</summary>
    public bool Locks(TowerInfo tower) => LockedTowers.Contains(tower);

    /// <summary>The number of the last map from here on that forbids it; 0 if none does. Where its family's lower levels are forbidden, it isn't named.</summary>
    public int LastToLock(TowerInfo tower) => Enumerable.Range(MapId, MapsWithNews).LastOrDefault(map => (this with { MapId = map }).Locks(tower));

    /// <summary>False if there is no level, or one with a mistake; either is logged.</summary>
    public bool TryReadLevel(GameData into)
    {
        if (Level is not { } level)
        {
            Log.Error($"[GamePlay] {Map} has no level; the battle is called off");
            return false;
        }

        try
        {
            if (IsEndless)
                ReadMapData.ReadMapTournament(CSVReader.Read(level), into);
            else
                ReadMapData.StartReadMap(CSVReader.Read(level), into);
        }
        catch (ContentException mistake)
        {
            Log.Error($"[GamePlay] {mistake.Message}; the battle is called off");
            return false;
        }

        if (Mode == GameMode.HERO_TRIAL && BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, 0) is { } trial)
        {
            into.TotalHealth = trial.Health;
            into.StartGold = trial.StartGold;
        }
        return true;
    }

    /// <summary>As reports and tests name it.</summary>
    public override string ToString() => Name;

    static List<TextFile> Levels(GameMode mode)
    {
        var design = BaseData.Instance;
        return mode switch
        {
            GameMode.TOURNAMENT or GameMode.HERO_TRIAL => design.tournament_map_data,
            GameMode.CHALLENGE => design.chanllenge_map_data,
            GameMode.DAILY_DUNGEON_TOPAZ => design.daily_dungeon_toppaz_data,
            _ when FeastKind.Of(mode) is { } feast => feast.Data.levels,
            _ => design.map_data,
        };
    }
}
