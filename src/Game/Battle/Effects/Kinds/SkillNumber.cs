namespace Lampway;

/// <summary>What a hero's skill took, jumping out of its victims: so the player sees at once what his skill did. Blows that fall together, or follow each other there, add up.</summary>
public class SkillNumber : BaseEffect
{
    /// <summary>Less isn't worth reading.</summary>
    const float Least = 1;

    /// <summary>In world units: victims no farther apart share a number.</summary>
    const float Together = 1.5f;

    /// <summary>Those of several heroes don't all stand in one line.</summary>
    const float Aside = 0.12f;

    public Text number = null!;

    UnitRef _hero;
    float _lost;

    /// <summary>A blow that may be critical, and wakes whoever listens to the hero's attacks.</summary>
    public static void Attack(UnitRef hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.Attack(enemy, damage, damageType, attackType);
        Show(hero, enemy, before - enemy.health);
    }

    /// <summary>A blow that is never critical.</summary>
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
