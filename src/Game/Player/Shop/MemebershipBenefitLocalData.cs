namespace Lampway;

/// <summary>The benefits of a membership, and how long it lasts.</summary>
public class MemebershipBenefitLocalData(Row row) : BaseItemData(0, 0, 0)
{
    public readonly float goldDropBonus = row.Percent("increase_gold_drop", or: 0);   // a fraction, added to the gems that a battle gives
    public readonly float critRateBonus = row.Percent("increase_crit_rate", or: 0);   // added to the chance of critical hits of every hero
    public readonly int shoesBonus = row.Int("increase_shoes", or: 0);                // additional campaign energy each day
    public readonly int dayBonus = row.Int("day_bonus", or: 0);                       // how many days the membership lasts
}
