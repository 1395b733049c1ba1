using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hush Monk: a hard hit that silences its victim.</summary>
public class Enemy18Skill0() : ClipSkillEnemy<Enemy18SkillData0>(SKILL_ACTIVE_NAME, sound: 0)
{
    float _damage;   // damage of the skill, calculated at its first use and then kept

    protected override void Strike()
    {
        if (enemy.target is not { isDead: false } victim)
            return;

        if (_damage <= 0)
            _damage = data.damagePercent[Level] * enemy.maxDamage;
        victim.EventGetAttacked(_damage, DamageType.PHYSICS, AttackType.MELEE, enemy, victim);
        if (!victim.isDead)
            EffectSpawner.Take<SilentEffect>(EffectIdConstants.SILENT).Init(data.timeSilent[Level], victim);
    }
}

public class Enemy18SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damagePercent = new("ratio");   // damage, as a share of his highest melee damage
    public readonly NumberColumn timeSilent = new("time");        // seconds
}
