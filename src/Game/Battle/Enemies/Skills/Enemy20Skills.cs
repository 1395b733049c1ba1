using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Shellback: draws into his shell, which blows and arrows hardly pierce. Magic does. On the harder difficulties blows also bounce back.</summary>
public class Enemy20Skill0() : ClipSkillEnemy<Enemy20SkillData0>(SKILL_NAME, sound: 0)
{
    /// <summary>Of that which a champion's blow strikes.</summary>
    const float SparkSize = 0.45f;

    EffectHandle _shell;

    public override void Created() => enemy.OnTakeDamage += ThrowBack;

    protected override void Strike()
    {
        var shell = EffectSpawner.Take<DynamicEffect>(EffectIdConstants.ENEMY_20_SHIELD);
        shell.InitOn(enemy, data.duration[Level]);
        _shell = shell.Handle;
        var hide = EffectSpawner.Take<ReduceTakeDamageEffect>(EffectIdConstants.REDUCE_TAKE_DAMAGE_ATTACK);
        hide.SetAttackDamageChange(data.damageReducePercent[Level], data.duration[Level], enemy, DamageType.PHYSICS);
        hide.Init();
    }

    void ThrowBack(CombatEvent hit)
    {
        if (!_shell.IsRunning || data.thrownBack[Level] <= 0 || hit is not { Damage: > 0, AttackType: AttackType.MELEE, Attacker: { isDead: false } striker })
            return;

        var spark = EffectSpawner.Take<BaseEffect>(EffectIdConstants.HEAVY_BLOW);
        spark.SetSize(SparkSize);
        spark.Init(striker.EffectPoint);
        striker.EventGetAttacked(hit.Damage * data.thrownBack[Level], DamageType.PHYSICS, AttackType.OTHER, enemy, striker);
    }
}

public class Enemy20SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damageReducePercent = new("ratio");
    public readonly PercentColumn thrownBack = new("ratio1");   // of a blow's damage
    public readonly NumberColumn duration = new("time");        // seconds
}
