namespace Lampway;

/// <summary>When a map's side gate swings open. Who comes through it stands in the level.</summary>
public class SideGateLocalData(Row row)
{
    public readonly int MapId = row.Int("map_id");
    public readonly DifficultyType DifficultyType = row.Enum<DifficultyType>("difficulty_type");
    public readonly int WaveTrigger = row.Int("wave_trigger");   // counted from 0
}
