namespace Lampway;

// The tables of levels for each game mode, and other data of maps.
public sealed partial class BaseData
{
    public readonly List<TextFile> map_data = [], chanllenge_map_data = [];   // one table for each map
    public readonly List<TextFile> tournament_map_data = [], trialhero_map_data = [];                  // one table for each stage
    public readonly List<TextFile> daily_dungeon_toppaz_data = [];                                     // one table for each difficulty

    public GamePlayScriptableObject GamePlayData => GetDataFromResources<GamePlayScriptableObject>("ScriptableObject/GamePlay", isCache: true)!;

    public void ClearMap()
    {
        foreach (var levels in new[] { map_data, chanllenge_map_data, tournament_map_data, trialhero_map_data, daily_dungeon_toppaz_data })
            levels.Clear();
    }

    /// <summary>The wave at which the side gate of the map opens, from 0. Without a row in the table, the first.</summary>
    public int GetWaveTriggerSideGate(int mapId, DifficultyType difficulty) =>
        RowsOf<SideGateLocalData>(LocalDataType.SIDE_GATE_DATA).FirstOrDefault(gate => gate.MapId == mapId && gate.DifficultyType == difficulty)?.WaveTrigger ?? 0;
}
