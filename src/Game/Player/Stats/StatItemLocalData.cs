namespace Lampway;

/// <summary>One level of a buff to a stat.</summary>
public class StatItemLocalData(Row row) : BaseItemData(row.Int("id", or: 0), quantity: 0, (int)row.Enum<StatType>("type"))
{
    [Kept] public readonly bool IsRatio = IsPercent(row);
    [Kept] public readonly float Value = IsPercent(row) ? row.Percent("value") : row.Float("value");   // a fraction, or in the unit of the stat
    [Kept] public readonly bool IsApplyBase = row.Int("is_apply_base", or: 0) > 0;                     // true: a fraction of the stat itself

    [Kept] public StatType StatType => (StatType)Type;

    [Kept] public StatValueItem GetValue() => new(Value, IsRatio, StatsUtils.GetStatValueType(StatType));

    static bool IsPercent(Row row) => row.Int("is_percent", or: 0) > 0;
}
