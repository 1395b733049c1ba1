namespace Lampway;

/// <summary>One figure of a unit beside its icon. It may be told every tick, and writes only what is new.</summary>
/// <remarks>Players read words for speeds and range; a test build shows the numbers.</remarks>
public class StatRow : Component
{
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

    public void ShowExactly(float number)
    {
        if (IsNew(".", number, 0))
            value.Write($"{number:0.00}");
    }

    /// <summary>A tower that shoots never does, though its upgrades are added to its blow as well.</summary>
    public static bool Strikes(BaseUnit unit) => unit.maxDamage > 0 && unit is not RangedTower;

    /// <summary>Its blow if it has one, else its shot.</summary>
    public void ShowDamageOf(BaseUnit unit)
    {
        if (Strikes(unit))
            Show(unit.minDamage, " - ", unit.maxDamage);
        else
            ShowShotOf(unit);
    }

    public void ShowShotOf(BaseUnit unit) => Show(unit.minRangedDamage, " - ", unit.maxRangedDamage);

    /// <summary>Attacks a second: of three towers that are all fast, it tells which is the quickest.</summary>
    public void ShowRate(float secondsBetween) => value.text = (1 / secondsBetween).ToString("0.00", Languages.Numbers);

    public void ShowRange(float range) => Describe(range, DescriptionUtils.GetRangeText(range));
    public void ShowMoveSpeed(float speed) => Describe(speed, DescriptionUtils.GetMoveText(speed));
    public void ShowAttackSpeed(float speed) => Describe(speed > 0 ? 1 / speed : 0, DescriptionUtils.GetAttackSpeedText(speed));

    void Describe(float number, string words)
    {
        if (LockScene.Instance.IsTest)
            ShowExactly(number);
        else if (IsNew(words, 0, 0))
            value.text = words;
    }

    bool IsNew(string words, float first, float second)
    {
        var before = _shown;
        _shown = (words, first, second);
        return _shown != before;
    }
}
