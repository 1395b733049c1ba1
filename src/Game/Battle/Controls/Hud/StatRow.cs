namespace Lampway;

/// <summary>One value of a unit, beside its icon. It can be set every tick, because it only writes what has changed.</summary>
/// <remarks>Players see words for speeds and range, testers the numbers.</remarks>
public class StatRow : Component
{
    /// <summary>The attack speed that testers see for a unit with 0 seconds between its attacks.</summary>
    const float NoAttack = 10;

    static readonly Color Strengthened = new(.6f, 1, .5f);

    public Text value = null!;

    (string? Words, float First, float Second) _shown;
    Color? _usualColor;

    /// <summary>Shows a number without its fraction: 2.9 as 2.</summary>
    public void Show(float number)
    {
        if (IsNew("", (int)number, 0))
            value.Write($"{(int)number}");
    }

    public void Show(float first, string between, float second)
    {
        if (IsNew(between, (int)first, (int)second))
            value.Write($"{(int)first}{between}{(int)second}");
    }

    /// <summary>Shows a number with all its digits.</summary>
    public void ShowExactly(float number)
    {
        if (IsNew(".", number, 0))
            value.Write($"{number}");
    }

    public void ShowBlowOf(BaseUnit unit) => ShowDamage(unit.minDamage, unit.maxDamage, usual: unit.maxDamageInit);
    public void ShowShotOf(BaseUnit unit) => ShowDamage(unit.minRangedDamage, unit.maxRangedDamage, usual: unit.maxRangedDamageInit);

    public void ShowMoveSpeed(float speed) => Describe(speed, DescriptionUtils.GetMoveText(speed));

    /// <param name="usual">The range that is described while the unit has none.</param>
    public void ShowRange(float range, float usual = 0) => Describe(range, DescriptionUtils.GetRangeText(range > 0 ? range : usual));

    /// <param name="seconds">Seconds between two attacks.</param>
    /// <param name="usual">The seconds that are described if <paramref name="seconds"/> is 0.</param>
    public void ShowAttackSpeed(float seconds, float usual = 0) =>
        Describe(seconds > 0 ? 1 / seconds : NoAttack, DescriptionUtils.GetAttackSpeedText(seconds > 0 ? seconds : usual));

    /// <summary>Shows a unit's damage, in green while it is above the unit's usual damage.</summary>
    void ShowDamage(float least, float most, float usual)
    {
        Show(least, " - ", most);

        // Not in Created, because a hidden panel writes its first damage before that runs.
        _usualColor ??= value.color;
        value.color = most > usual ? Strengthened : _usualColor.Value;
    }

    void Describe(float number, string words)
    {
        var isTest = LockScene.Instance.IsTest;
        if (!IsNew(words, isTest ? number : 0, 0))
            return;

        if (isTest)
            value.Write($"{number:0.00}");
        else
            value.text = words;
    }

    bool IsNew(string words, float first, float second)
    {
        var before = _shown;
        _shown = (words, first, second);
        return _shown != before;
    }
}
