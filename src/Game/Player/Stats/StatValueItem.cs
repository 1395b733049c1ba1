namespace Lampway;

/// <summary>A bonus to one stat, from a rune, a set bonus or a tournament buff.</summary>
public class StatValueItem(float value, bool isRatio, StatValueType type, float ratio, bool isApplyBase = false)
{
    public float value = value;
    public bool isRatio = isRatio;           // true if the value is a fraction, which is shown in percent
    public StatValueType type = type;
    public float ratio = ratio;              // a second number for the few texts that need two; otherwise the same as the value
    [Kept] public bool IsApplyBase = isApplyBase;   // true if the value is a fraction of the hero's own stat
    public bool isNegative;                  // true if it is shown as a loss

    public StatValueItem(float value, bool isRatio, StatValueType type) : this(value, isRatio, type, ratio: value) { }

    [Kept]
    public void Setdata(float value, float ratio, bool isRatio, StatValueType type)
    {
        this.value = value;
        this.ratio = ratio;
        this.isRatio = isRatio;
        this.type = type;
    }

    public void AddStatsValue(StatValueItem other) => value += other.value;

    /// <summary>Subtracts another bonus. If the result is below 0, it counts as a loss from then on, even if something is added later.</summary>
    public void Sub(StatValueItem other)
    {
        value -= other.value;
        isNegative |= value < 0;
    }

    /// <summary>The loss of this bonus.</summary>
    public StatValueItem Minus() => new(-value, isRatio, type) { isNegative = true };

    /// <summary>The bonus multiplied by a factor. The ratio of the result is the value of a single one.</summary>
    [Kept] public StatValueItem Multiply(float factor) => new(value * factor, isRatio, type, ratio: value);
}
