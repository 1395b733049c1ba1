namespace Lampway;

/// <summary>A bonus to one of a hero's stats, mostly from runes, or how much the stat changes when the hero changes runes.</summary>
public class StatValueItem(float value, bool isRatio, StatValueType type, float ratio, bool isApplyBase = false)
{
    public float value = value;
    public bool isRatio = isRatio;           // true if the value is a fraction, which is shown in percent
    public StatValueType type = type;
    public float ratio = ratio;              // a second number that some bonuses have, such as how many runes a set bonus needs
    [Kept] public bool IsApplyBase = isApplyBase;   // not used by the game: meant to be true for a share of the stat, such as 10 % more health
    public bool isNegative;                  // true if the hero loses by this change, which is shown in another colour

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

    /// <summary>Returns the bonus as a loss, in a new object: 10 becomes -10.</summary>
    public StatValueItem Minus() => new(-value, isRatio, type) { isNegative = true };

    /// <summary>Returns the bonus multiplied by a factor. The result's ratio is the value before the multiplication.</summary>
    [Kept] public StatValueItem Multiply(float factor) => new(value * factor, isRatio, type, ratio: value);
}
