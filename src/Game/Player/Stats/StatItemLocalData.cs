namespace Lampway;

/// <summary>One level of a buff that improves a hero's stat in the tournament. Players can't get such buffs.</summary>
public class StatItemLocalData(Row row) : BaseItemData(row.Int("id", or: 0), quantity: 0, (int)row.Enum<StatType>("type"))
{
    public readonly bool IsRatio = IsPercent(row);

    /// <summary>The bonus: a fraction if <see cref="IsRatio"/>, otherwise in the stat's unit.</summary>
    public readonly float Value = IsPercent(row) ? row.Percent("value") : row.Float("value");

    /// <summary>True for a share of the hero's stat (10 % more health), false for an addition (10 % critical chance).</summary>
    public readonly bool IsApplyBase = row.Int("is_apply_base", or: 0) > 0;

    [Kept] public StatType StatType => (StatType)Type;

    [Kept] public StatValueItem GetValue() => new(Value, IsRatio, StatsUtils.GetStatValueType(StatType));

    static bool IsPercent(Row row) => row.Int("is_percent", or: 0) > 0;
}
