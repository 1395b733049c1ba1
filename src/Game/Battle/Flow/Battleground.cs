namespace Lampway;

/// <summary>Where a battle is fought, and against whom.</summary>
/// <param name="Map">The name of its template.</param>
/// <param name="Level">None if the mode has no level of that number.</param>
public record Battleground(string Map, TextFile? Level, bool IsEndless = false)
{
    public static Battleground Of(GameMode mode, int mapId)
    {
        var design = BaseData.Instance;
        return mode switch
        {
            GameMode.CHALLENGE => new(PrefabPathUtils.Map(mapId), design.chanllenge_map_data.ElementAtOrDefault(mapId)),
            GameMode.DAILY_DUNGEON_TOPAZ => new(PrefabPathUtils.DailyDungeonTopazMap(mapId), design.daily_dungeon_toppaz_data.ElementAtOrDefault(mapId)),
            GameMode.HALLOWEEN => new(PrefabPathUtils.HalloweenMap(mapId), design.halloween_map_data.ElementAtOrDefault(mapId)),
            GameMode.CHRISTMAS => new(PrefabPathUtils.ChristmasMap(mapId), design.christmas_map_data.ElementAtOrDefault(mapId)),
            GameMode.NEWYEAR => new(PrefabPathUtils.NewYearMap(mapId), design.newyear_map_data.ElementAtOrDefault(mapId)),
            GameMode.TOURNAMENT or GameMode.HERO_TRIAL =>
                new(PrefabPathUtils.TournamentMap(mapId), design.tournament_map_data.ElementAtOrDefault(GamePlayUtils.GetMapDataTournament(mapId)), IsEndless: true),
            _ => new(PrefabPathUtils.Map(mapId), design.map_data.ElementAtOrDefault(mapId)),
        };
    }

    /// <summary>Whether its level forbids that tower.</summary>
    public bool Locks(TowerInfo tower) => Level != null && !IsEndless && ReadMapData.LocksOf(CSVReader.Read(Level).FirstRow).Contains(tower);

    /// <summary>False if there is no level, or one with a mistake; either is logged.</summary>
    public bool TryReadLevel(GameData into)
    {
        if (Level == null)
        {
            Log.Error($"[GamePlay] {Map} has no level; the battle is called off");
            return false;
        }

        try
        {
            if (IsEndless)
                ReadMapData.ReadMapTournament(CSVReader.Read(Level), into);
            else
                ReadMapData.StartReadMap(CSVReader.Read(Level), into);
        }
        catch (ContentException mistake)
        {
            Log.Error($"[GamePlay] {mistake.Message}; the battle is called off");
            return false;
        }

        if (StartGameData.selectedMode == GameMode.HERO_TRIAL && BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, 0) is { } trial)
            (into.TotalHealth, into.StartGold) = (trial.Health, trial.StartGold);
        return true;
    }
}
