namespace Lampway;

// What effects ask of the units that they act on. The effect decides how long a state lasts, the unit what it means.

[Kept]
public interface IStunAble
{
    void Stun(float time);
    void RemoveStun();
}

[Kept]
public interface IRootingAble
{
    void Rooting(float time);
    void RemoveRooting();
}

public interface ITauntAble
{
    /// <summary>Drags the unit to the hero in that many seconds, whatever it is doing. Does nothing if it already fights that hero.</summary>
    void PrepareTaunt(BaseHero hero, float timeMove);
    void Taunt(BaseHero hero);
    void RemoveTaunt(BaseHero hero);
}

/// <summary>A unit that speeds up its attack clips if they take longer than the time between its attacks.</summary>
public interface IUpdateAttackAnimationSpeed
{
    void UpdateAttackAnimationSpeed();
}

/// <summary>A tower that passes changes of its stats on to its soldiers.</summary>
public interface IUpdateStatChange
{
    void UpdateStatChange(StatType statType, StatChange changes);
}

/// <summary>By how much a stat changed. For damage, by how much the least and the most did, in melee and from afar.</summary>
public readonly record struct StatChange(float Value, float MinDamage = 0, float MaxDamage = 0, float MinRangedDamage = 0, float MaxRangedDamage = 0)
{
    public static StatChange operator -(StatChange it) => new(-it.Value, -it.MinDamage, -it.MaxDamage, -it.MinRangedDamage, -it.MaxRangedDamage);

    public static StatChange operator +(StatChange a, StatChange b) => new(a.Value + b.Value, a.MinDamage + b.MinDamage, a.MaxDamage + b.MaxDamage,
        a.MinRangedDamage + b.MinRangedDamage, a.MaxRangedDamage + b.MaxRangedDamage);
}
