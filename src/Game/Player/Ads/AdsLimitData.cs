namespace Lampway;

/// <summary>How many videos the player can watch each day for one purpose, such as a faster upgrade of the mine.</summary>
public class AdsLimitData(Row row)
{
    public readonly AdsPlacementType Placment = row.Enum<AdsPlacementType>("placement_id", or: AdsPlacementType.END_GAME);
    public readonly int Limit = row.Int("limit", or: 0);   // how many videos a day the player can watch for this purpose
}
