namespace Lampway;

// The level tables of each mode, and what else belongs to a map.
public sealed partial class BaseData
{
    public readonly List<TextFile> map_data = [], chanllenge_map_data = [];   // by map
    public readonly List<TextFile> tournament_map_data = [], trialhero_map_data = [];                  // by stage
    public readonly List<TextFile> daily_dungeon_toppaz_data = [];                                     // by difficulty

    public GamePlayScriptableObject GamePlayData => GetDataFromResources<GamePlayScriptableObject>("ScriptableObject/GamePlay", isCache: true)!;

    public void ClearMap()
    {
        foreach (var levels in new[] { map_data, chanllenge_map_data, tournament_map_data, trialhero_map_data, daily_dungeon_toppaz_data })
            levels.Clear();
    }

    /// <summary>The wave that opens the map's side gate; without a row it is the first.</summary>
    public int GetWaveTriggerSideGate(int mapId, DifficultyType difficulty) =>
        RowsOf<SideGateLocalData>(LocalDataType.SIDE_GATE_DATA).FirstOrDefault(gate => gate.MapId == mapId && gate.DifficultyType == difficulty)?.WaveTrigger ?? 0;
}
