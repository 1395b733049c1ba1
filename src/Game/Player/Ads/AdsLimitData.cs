namespace Lampway;

/// <summary>How many videos a place may show each day.</summary>
public class AdsLimitData(Row row)
{
    public readonly AdsPlacementType Placment = row.Enum<AdsPlacementType>("placement_id", or: AdsPlacementType.END_GAME);
    public readonly int Limit = row.Int("limit", or: 0);   // videos a day
}
