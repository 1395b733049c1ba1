namespace Lampway;

/// <summary>What one blow of a hero's skill took from its victim, jumping out of it: so the player sees at once what his skill did.</summary>
public class SkillNumber : BaseEffect
{
    /// <summary>Less isn't worth reading.</summary>
    const float Least = 1;

    /// <summary>Those of a crowd don't all stand in one line.</summary>
    const float Aside = 0.12f;

    public Text number = null!;

    /// <summary>A blow that may be critical, and wakes whoever listens to the hero's attacks.</summary>
    public static void Attack(BaseUnit hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.EventAttack(damage, damageType, attackType, hero, enemy);
        Show(enemy, before - enemy.health);
    }

    /// <summary>A blow that is never critical.</summary>
    public static void Hurt(BaseUnit? hero, BaseUnit enemy, float damage, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        enemy.EventGetAttacked(damage, damageType, attackType, hero, enemy);
        Show(enemy, before - enemy.health);
    }

    static void Show(BaseUnit enemy, float lost)
    {
        if (lost < Least)
            return;

        var effect = EffectSpawner.Take<SkillNumber>(EffectIdConstants.SKILL_NUMBER);
        effect.number.Write($"{MathF.Round(lost)}");
        effect.Init(enemy.EffectHeadPoint + new Vector3(effect.World.Looks.Between(-Aside, Aside), effect.World.Looks.Between(-Aside, Aside), 0));
    }
}
