namespace Lampway;

/// <summary>So much more of one stat, as a rune, a set of runes or a tournament buff gives it.</summary>
public class StatValueItem(float value, bool isRatio, StatValueType type, float ratio, bool isApplyBase = false)
{
    public float value = value;
    public bool isRatio = isRatio;           // the value is a fraction, which is shown as percent
    public StatValueType type = type;
    public float ratio = ratio;              // a second number, for the few lines that show two; else the value again
    [Kept] public bool IsApplyBase = isApplyBase;   // the fraction is one of the hero's base stat
    public bool isNegative;                  // shown as a loss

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

    /// <summary>Once below 0 it counts as a loss, whatever is added later.</summary>
    public void Sub(StatValueItem other)
    {
        value -= other.value;
        isNegative |= value < 0;
    }

    /// <summary>The loss of as much.</summary>
    public StatValueItem Minus() => new(-value, isRatio, type) { isNegative = true };

    /// <summary>What so many of it give; its ratio tells what one gives.</summary>
    [Kept] public StatValueItem Multiply(float factor) => new(value * factor, isRatio, type, ratio: value);
}
