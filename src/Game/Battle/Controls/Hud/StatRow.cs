namespace Lampway;

/// <summary>One figure of a unit beside its icon. It may be told every tick, and writes only what is new.</summary>
/// <remarks>Players read words for speeds and range; a test build shows the numbers.</remarks>
public class StatRow : Component
{
    /// <summary>What a test build tells of one that can't attack.</summary>
    const float NoAttack = 10;

    public Text value = null!;

    (string? Words, float First, float Second) _shown;

    /// <summary>Without its fraction.</summary>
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

    /// <summary>With all its digits.</summary>
    public void ShowExactly(float number)
    {
        if (IsNew(".", number, 0))
            value.Write($"{number}");
    }

    public void ShowBlowOf(BaseUnit unit) => Show(unit.minDamage, " - ", unit.maxDamage);
    public void ShowShotOf(BaseUnit unit) => Show(unit.minRangedDamage, " - ", unit.maxRangedDamage);

    public void ShowMoveSpeed(float speed) => Describe(speed, DescriptionUtils.GetMoveText(speed));

    /// <param name="usual">Told in words while it has none.</param>
    public void ShowRange(float range, float usual = 0) => Describe(range, DescriptionUtils.GetRangeText(range > 0 ? range : usual));

    /// <param name="seconds">From one attack to the next.</param>
    /// <param name="usual">Told in words while it can't attack.</param>
    public void ShowAttackSpeed(float seconds, float usual = 0) =>
        Describe(seconds > 0 ? 1 / seconds : NoAttack, DescriptionUtils.GetAttackSpeedText(seconds > 0 ? seconds : usual));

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
