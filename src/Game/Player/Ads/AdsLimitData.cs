namespace Lampway;

/// <summary>How often one place offers its video.</summary>
public class AdsLimitData(Row row)
{
    public readonly AdsPlacementType Placment = row.Enum<AdsPlacementType>("placement_id", or: AdsPlacementType.END_GAME);
    public readonly int Limit = row.Int("limit", or: 0);   // videos a day
}
