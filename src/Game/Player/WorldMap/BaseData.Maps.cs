namespace Lampway;

// The maps' tables: levels, except for those of feasts, and side gates.
public sealed partial class BaseData
{
    public readonly List<TextFile> map_data = [];                    // the campaign's levels on normal and nightmare, by map; the last has no waves
    public readonly List<TextFile> chanllenge_map_data = [];         // the campaign's levels on hell, by map
    public readonly List<TextFile> tournament_map_data = [];         // one table for each map of the tournament
    public readonly List<TextFile> trialhero_map_data = [];          // always empty: heroes are tried on the tournament's maps
    public readonly List<TextFile> daily_dungeon_toppaz_data = [];   // the Topaz Mine's levels, by difficulty

    public GamePlayScriptableObject GamePlayData => GetDataFromResources<GamePlayScriptableObject>("ScriptableObject/GamePlay", isCache: true)!;

    public void ClearMap()
    {
        foreach (var levels in new[] { map_data, chanllenge_map_data, tournament_map_data, trialhero_map_data, daily_dungeon_toppaz_data })
            levels.Clear();
    }

    /// <summary>The index of the wave with which the map's side gate opens. For a map without a row, 0: the first wave.</summary>
    public int GetWaveTriggerSideGate(int mapId, DifficultyType difficulty) =>
        RowsOf<SideGateLocalData>(LocalDataType.SIDE_GATE_DATA).FirstOrDefault(gate => gate.MapId == mapId && gate.DifficultyType == difficulty)?.WaveTrigger ?? 0;
}
