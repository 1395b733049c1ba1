namespace Lampway;

/// <summary>Shows the damage of a hero's skill as a number over its victims. Hits at about the same time and place add up to one number.</summary>
public class SkillNumber : BaseEffect
{
    /// <summary>The least damage that is shown.</summary>
    const float Least = 1;

    /// <summary>How close to a number a victim must be for its damage to be added there, in world units.</summary>
    const float Together = 1.5f;

    /// <summary>How far, at most, a new number is moved at random along each axis, in world units.</summary>
    const float Aside = 0.12f;

    public Text number = null!;

    UnitRef _hero;
    float _lost;

    /// <summary>Hits an enemy and shows the damage. The hit may be critical, and triggers all that reacts to the hero's attacks.</summary>
    public static void Attack(UnitRef hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.Attack(enemy, damage, damageType, attackType);
        Show(hero, enemy, before - enemy.health);
    }

    /// <summary>Hits an enemy and shows the damage. The hit is credited to the hero, but isn't an attack, so it is never critical.</summary>
    public static void Hurt(UnitRef hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.Hurt(enemy, damage, damageType, attackType);
        Show(hero, enemy, before - enemy.health);
    }

    public override void Deactivated()
    {
        _hero = default;
        _lost = 0;
    }

    static void Show(UnitRef hero, BaseUnit enemy, float lost)
    {
        if (lost < Least)
            return;

        var last = hero.Unit?.lastNumber;
        if (last == null || last._hero.Unit != hero.Unit || !MathUtils.IsInCircleRange(last.Node.WorldPosition, enemy.EffectHeadPoint, Together))
        {
            last = EffectSpawner.Take<SkillNumber>(EffectIdConstants.SKILL_NUMBER);
            last.SetPosition(enemy.EffectHeadPoint + new Vector3(last.World.Looks.Between(-Aside, Aside), last.World.Looks.Between(-Aside, Aside), 0));
        }
        last.Add(hero, lost);
    }

    void Add(UnitRef hero, float lost)
    {
        hero.Unit?.lastNumber = this;
        _hero = hero;
        _lost += lost;
        number.Write($"{MathF.Round(_lost)}");
        Init();
    }
}
