namespace Lampway;

/// <summary>What a member enjoys, and for how long.</summary>
public class MemebershipBenefitLocalData(Row row) : BaseItemData(0, 0, 0)
{
    public readonly float goldDropBonus = row.Percent("increase_gold_drop", or: 0);   // on top of the gems that a battle drops
    public readonly float critRateBonus = row.Percent("increase_crit_rate", or: 0);   // added to every hero's chance
    public readonly int shoesBonus = row.Int("increase_shoes", or: 0);                // campaign energy a day
    public readonly int dayBonus = row.Int("day_bonus", or: 0);                       // days that it lasts
}
