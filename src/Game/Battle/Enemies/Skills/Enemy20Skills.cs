using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Shellback: hides in his shell, which stops half of the physical damage or more, but no magic.</summary>
public class Enemy20Skill0() : ClipSkillEnemy<Enemy20SkillData0>(SKILL_NAME, sound: 0)
{
    protected override void Strike()
    {
        EffectSpawner.Take<DynamicEffect>(EffectIdConstants.ENEMY_20_SHIELD).InitOn(enemy, data.duration[Level]);
        var hide = EffectSpawner.Take<ReduceTakeDamageEffect>(EffectIdConstants.REDUCE_TAKE_DAMAGE_ATTACK);
        hide.SetAttackDamageChange(data.damageReducePercent[Level], data.duration[Level], enemy, DamageType.PHYSICS);
        hide.Init();
    }
}

public class Enemy20SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damageReducePercent = new("ratio");
    public readonly NumberColumn duration = new("time");   // seconds that the shell protects him
}
