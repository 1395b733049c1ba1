namespace Lampway;

/// <summary>A place for a battle: the mode and one of its maps.</summary>
/// <param name="Mode">The kind of battle.</param>
/// <param name="MapId">The map's number within that mode.</param>
public sealed record Battleground(GameMode Mode, int MapId)
{
    /// <summary>In how many maps <see cref="LastToLock"/> looks for a forbidden tower. Only the campaign's maps 0 to 4 forbid any.</summary>
    const int MapsWithNews = 5;

    /// <summary>The name of the template from which the map is created.</summary>
    public string Map => Mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => PrefabPathUtils.DailyDungeonTopazMap(MapId),
        _ when IsEndless => PrefabPathUtils.TournamentMap(MapId),
        _ when FeastKind.Of(Mode) is { } feast => feast.MapTemplate(MapId),
        _ => PrefabPathUtils.Map(MapId),
    };

    /// <summary>The map's name for developers, which is that of its file.</summary>
    public string Name => Path.GetFileName(Map);

    /// <summary>The key of the map's name for players.</summary>
    public string NameKey => FeastKind.Of(Mode)?.MapNameKey(MapId) ?? Mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => LocalizeKey.topaz_map_name,
        _ when IsEndless => LocalizeKey.TOURNAMENT_MAP_NAME,
        _ => LocalizeKey.MAP_NAME,
    } + MapId;

    public bool IsEndless => Mode is GameMode.TOURNAMENT or GameMode.HERO_TRIAL;

    /// <summary>The mode's difficulties. Each depth of the Topaz Mine and each endless battle has only one.</summary>
    public IReadOnlyList<DifficultyType> Difficulties => Mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => [(DifficultyType)MapId],
        _ when IsEndless => [DifficultyType.NIGHTMARE],
        _ => [DifficultyType.NORMAL, DifficultyType.NIGHTMARE, DifficultyType.HELL],
    };

    /// <summary>The level's table, which says which enemies come, and when. Null if this map has none.</summary>
    public TextFile? Level => Levels(Mode).ElementAtOrDefault(IsEndless ? GamePlayUtils.GetMapDataTournament(MapId) : MapId);

    /// <summary>All maps: the campaign's, then those of the Topaz Mine, the feasts and the tournament. Trials use the tournament's.</summary>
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

    /// <summary>Selects this as the next battle.</summary>
    public void Choose(DifficultyType difficulty) =>
        StartGameData.SetData(Mode == GameMode.CAMPAIGN ? new MapPlayData(MapId, difficulty).GameMode : Mode, difficulty, MapId);

    /// <summary>The towers that the level forbids. None in an endless battle, or if the level is still empty.</summary>
    IEnumerable<TowerInfo> LockedTowers => !IsEndless && Level is { } level ? CSVReader.Read(level).Take(1).SelectMany(ReadMapData.LocksOf) : [];

    /// <summary>True if the level forbids that tower.</summary>
    public bool Locks(TowerInfo tower) => LockedTowers.Contains(tower);

    /// <summary>Returns the number of the last map whose level forbids that tower, among this one and the four after it. 0 if none does.</summary>
    public int LastToLock(TowerInfo tower) => Enumerable.Range(MapId, MapsWithNews).LastOrDefault(map => (this with { MapId = map }).Locks(tower));

    /// <summary>Reads the level into the battle's data. If there is none, or it has a mistake, logs this and returns false.</summary>
    public bool TryReadLevel(GameData into)
    {
        if (Level is not { } level)
        {
            Log.Error($"[GamePlay] {Map} has no level; no battle can be played there");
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
            Log.Error($"[GamePlay] {mistake.Message}; this level can't be played");
            return false;
        }

        if (Mode == GameMode.HERO_TRIAL && BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, 0) is { } trial)
        {
            into.TotalHealth = trial.Health;
            into.StartGold = trial.StartGold;
        }
        return true;
    }

    /// <summary>The name that is used in reports and tests.</summary>
    public override string ToString() => Name;

    static List<TextFile> Levels(GameMode mode)
    {
        var design = BaseData.Instance;
        return mode switch
        {
            GameMode.TOURNAMENT or GameMode.HERO_TRIAL => design.tournament_map_data,
            GameMode.CHALLENGE => design.chanllenge_map_data,
            GameMode.DAILY_DUNGEON_TOPAZ => design.daily_dungeon_toppaz_data,
            _ when FeastKind.Of(mode) is { } feast => feast.Data.Levels,
            _ => design.map_data,
        };
    }
}
