namespace Lampway;

/// <summary>
/// One of a unit's numbers: its own value, and on top of it what others have lent, such as effects. They are stored separately.
/// So once everything is given back, in any order and even after the unit was reset, exactly its own value is left.
/// </summary>
/// <param name="least">The lowest value while something is lent. The own value alone has no limit.</param>
/// <param name="changed">Called after something was lent or taken back.</param>
public sealed class Stat(float least = float.NegativeInfinity, Action? changed = null)
{
    float _own;
    double _lent;
    int _loans;

    /// <summary>The current value, with what is lent. Setting it raises or lowers the own value by the difference.</summary>
    public float Value
    {
        get => IsLent ? Math.Max((float)(_own + _lent), least) : _own;
        set => _own = IsLent ? _own + (value - Value) : value;
    }

    public bool IsLent => _loans > 0;

    /// <summary>Sets the own value. What is lent stays on top of it.</summary>
    public void Reset(float own) => _own = own;

    /// <summary>Sets the own value so that it and everything lent add up to this total.</summary>
    public void SetTotal(float total) => _own = (float)(total - _lent);

    public void Lend(float amount)
    {
        _lent += amount;
        _loans++;
        changed?.Invoke();
    }

    public void TakeBack(float amount)
    {
        _lent = --_loans == 0 ? 0 : _lent - amount;
        changed?.Invoke();
    }
}

/// <summary>The numbers that every unit has and that effects can change.</summary>
public sealed class UnitStats(Action healthChanged, Action attackSpeedChanged)
{
    public readonly Stat Health = new(least: 1, healthChanged);
    public readonly Stat MoveSpeed = new(least: 0);
    public readonly Stat AttackSpeed = new(least: StatsUtils.MAX_ATTACK_SPEED, attackSpeedChanged);
    public readonly Stat Armor = new(), Resistance = new();
    public readonly Stat MinDamage = new(least: 0), MaxDamage = new(least: 0), MinRangedDamage = new(least: 0), MaxRangedDamage = new(least: 0);
    public readonly Stat AttackRange = new(), CritChance = new(), CritDamage = new();
    public readonly Stat RegenRate = new(), LifeSteal = new(), CooldownReducePercent = new();
}
