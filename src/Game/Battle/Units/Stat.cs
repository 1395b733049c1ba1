namespace Lampway;

/// <summary>
/// One of a unit's numbers: its own value, and on top of it what effects have lent. The two are kept apart, so that once all is given
/// back, in whatever order and even after the unit began anew, exactly its own value is left.
/// </summary>
/// <param name="least">Each loan was right for the value that it found; when others end first, it must still not take the stat below this.</param>
/// <param name="changed">Hears of each loan and each return.</param>
public sealed class Stat(float least = float.NegativeInfinity, Action? changed = null)
{
    float _own;
    double _lent;
    int _loans;

    /// <summary>What the battle goes by. Setting it is for good: it changes the own value.</summary>
    public float Value
    {
        get => IsLent ? Math.Max((float)(_own + _lent), least) : _own;
        set => _own = IsLent ? _own + (value - Value) : value;
    }

    public bool IsLent => _loans > 0;

    /// <summary>A new own value, whatever is lent on top of it.</summary>
    public void Reset(float own) => _own = own;

    /// <summary>Own value and loans come to exactly this, however far below its least they were.</summary>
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

/// <summary>All of a unit's numbers that effects can change.</summary>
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
