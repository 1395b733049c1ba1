namespace Lampway;

/// <summary>What a hero's skill took from its victim, jumping out of it: so the player sees at once what his skill did. Blows that follow each other add up.</summary>
public class SkillNumber : BaseEffect
{
    /// <summary>Less isn't worth reading.</summary>
    const float Least = 1;

    /// <summary>Those of a crowd don't all stand in one line.</summary>
    const float Aside = 0.12f;

    public Text number = null!;

    UnitRef _victim;
    float _lost;

    /// <summary>A blow that may be critical, and wakes whoever listens to the hero's attacks.</summary>
    public static void Attack(UnitRef hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.Attack(enemy, damage, damageType, attackType);
        Show(enemy, before - enemy.health);
    }

    /// <summary>A blow that is never critical.</summary>
    public static void Hurt(UnitRef hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.Hurt(enemy, damage, damageType, attackType);
        Show(enemy, before - enemy.health);
    }

    public override void Deactivated() => (_victim, _lost) = (default, 0);

    static void Show(BaseUnit enemy, float lost)
    {
        if (lost < Least)
            return;

        var effect = enemy.lastNumber is { } last && last._victim.Unit == enemy ? last : EffectSpawner.Take<SkillNumber>(EffectIdConstants.SKILL_NUMBER);
        effect.Add(enemy, lost);
    }

    void Add(BaseUnit enemy, float lost)
    {
        (enemy.lastNumber, _victim, _lost) = (this, new(enemy), _lost + lost);
        number.Write($"{MathF.Round(_lost)}");
        Init(enemy.EffectHeadPoint + new Vector3(World.Looks.Between(-Aside, Aside), World.Looks.Between(-Aside, Aside), 0));
    }
}
