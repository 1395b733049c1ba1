namespace Lampway;

/// <summary>The benefits of a membership, and how long it lasts.</summary>
public class MemebershipBenefitLocalData(Row row) : BaseItemData(0, 0, 0)
{
    public readonly float goldDropBonus = row.Percent("increase_gold_drop", or: 0);   // how many more gems enemies drop, as a fraction
    public readonly float critRateBonus = row.Percent("increase_crit_rate", or: 0);   // added to the chance of critical hits of the player's heroes, as a fraction
    public readonly int shoesBonus = row.Int("increase_shoes", or: 0);                // campaign energy that the player can claim each day
    public readonly int dayBonus = row.Int("day_bonus", or: 0);                       // how many days of play a membership lasts
}
