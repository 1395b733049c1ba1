namespace Lampway.Balance;

/// <summary>
/// Checks that units who leave the field have lost all effects, and have the same numbers as when they came. A hero must lose all effects on falling,
/// and return with the same numbers, in this battle and the next.
/// </summary>
public sealed class Leavers
{
    readonly Dictionary<BaseUnit, (int Life, float[] Numbers)> _known = [];
    readonly Dictionary<HeroType, (BaseHero Hero, bool IsDead, float[] Numbers)> _heroes = [];
    readonly List<BaseUnit> _units = [];

    /// <summary>Must be called often: if a unit appears and leaves between two calls, its numbers can't be compared.</summary>
    /// <returns>A line for each mistake.</returns>
    public IEnumerable<string> Check()
    {
        foreach (var pool in new[] { EnemySpawner.Instance.Node, SoldierSpawner.Instance.Node, TowerSpawner.Instance.Node })
        {
            pool.GetAll(_units, inactive: true);
            foreach (var unit in _units)
            {
                if (unit.IsPooled && Mistake(unit) is { } mistake)
                    yield return $"{unit.Node.Name} left the field with {mistake}";
                else if (!unit.IsPooled && _known.GetValueOrDefault(unit).Life != unit.Life)
                    _known[unit] = (unit.Life, NumbersOf(unit));
            }
        }
        foreach (var hero in GameController.Instance.Heroes)
        {
            if (Mistake(hero) is { } mistake)
                yield return $"{hero.HeroType} {mistake}";
        }
    }

    string? Mistake(BaseUnit unit)
    {
        var wasSeen = _known.Remove(unit, out var came);
        return Debt(unit) ?? (wasSeen && came.Life + 1 == unit.Life && !IsAsItCame(unit, came.Numbers) ? "other numbers than those it came with" : null);
    }

    /// <summary>True if a unit's numbers are the same as when it came. Those of soldiers may be higher, because some grow whenever a comrade falls.</summary>
    static bool IsAsItCame(BaseUnit unit, float[] came) =>
        unit is Soldier ? NumbersOf(unit).Zip(came).All(number => number.First >= number.Second) : came.SequenceEqual(NumbersOf(unit));

    string? Mistake(BaseHero hero)
    {
        var numbers = NumbersOf(hero);
        var isKnown = _heroes.TryGetValue(hero.HeroType, out var before);
        _heroes[hero.HeroType] = (hero, hero.isDead, isKnown ? before.Numbers : numbers);

        // Only effects count here, not what they have lent to the stats: an enemy that Aldrych has marked may lend him damage even after his death.
        if (hero.isDead)
            return before.IsDead && hero.myEffects is [var effect, ..] ? $"lies there with the effect {effect} on him" : null;

        // Some heroes return with more health each time.
        var isBack = isKnown && (before.IsDead || before.Hero != hero);
        return isBack && (numbers[0] < before.Numbers[0] || !numbers.Skip(1).SequenceEqual(before.Numbers.Skip(1))) ? "returns with other numbers than those he came with" : null;
    }

    /// <summary>Describes an effect or a changed number that the unit should have lost. Null if there is none.</summary>
    public static string? Debt(BaseUnit unit)
    {
        var stats = unit.Stats;
        var isLent = new[]
        {
            stats.Health, stats.MoveSpeed, stats.AttackSpeed, stats.Armor, stats.Resistance, stats.MinDamage, stats.MaxDamage, stats.MinRangedDamage,
            stats.MaxRangedDamage, stats.AttackRange, stats.CritChance, stats.CritDamage, stats.RegenRate, stats.LifeSteal, stats.CooldownReducePercent,
        }.Any(stat => stat.IsLent);
        return isLent ? "a stat that an effect has changed and not restored" : unit.myEffects.Count > 0 ? $"the effect {unit.myEffects[0]} on it" : null;
    }

    static float[] NumbersOf(BaseUnit unit) =>
    [
        unit.maxHealth, unit.maxMoveSpeed, unit.maxAttackSpeed, unit.maxArmor, unit.maxResistance, unit.maxAttackRange, unit.maxCritChance, unit.maxCritDamage,
        unit.maxRegenRate, unit.MaxLifeSteal, unit.minDamageInit, unit.maxDamageInit, unit.minRangedDamageInit, unit.maxRangedDamageInit,
    ];
}
