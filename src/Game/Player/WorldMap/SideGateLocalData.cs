namespace Lampway;

/// <summary>The wave with which the side gate of a map opens. The table of the level says which enemies come through it.</summary>
public class SideGateLocalData(Row row)
{
    public readonly int MapId = row.Int("map_id");
    public readonly DifficultyType DifficultyType = row.Enum<DifficultyType>("difficulty_type");
    public readonly int WaveTrigger = row.Int("wave_trigger");   // the index of the wave with which the gate opens
}
