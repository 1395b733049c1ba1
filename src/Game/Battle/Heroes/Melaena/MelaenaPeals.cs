namespace Lampway;

/// <summary>A skill that replaces an attack: Melaena rings her bell, which lures or hurts the enemies in a circle round her.</summary>
/// <param name="stroke">The event of Melaena's clip at which the bell sounds.</param>
public abstract class MelaenaPeal<T>(AnimationType animation, SoundType sound, string stroke) : RecurringSkillHero<T>(animation, sound) where T : CooldownSkillData
{
    public RangeUnit rangeUnit = null!;
    public SkinImpactEffect peal = null!;

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != stroke)
            return;

        SkinImpactEffect.Put(peal, myHero, myHero.Position);
        Toll();
    }

    protected abstract void Toll();
}

/// <summary>Enemies near Melaena come to her when she rings. The more there are, the less damage she takes for a while.</summary>
public class MelaenaSkill1() : MelaenaPeal<MelaenaSkillData1>(AnimationType.SKILL1, SoundType.SKILL1, AnimationConstants.SKILL_PASSIVE1_NAME)
{
    /// <summary>How many seconds the enemies need to reach Melaena.</summary>
    const float TIME_PREPARE_TAUNT = 0.3f;

    protected override void Toll()
    {
        var called = 0;
        foreach (var enemy in rangeUnit.listUnitDetect)
            called += enemy.isDead || enemy.IsType(UnitType.IGNORE_EFFECT) ? 0 : 1;
        if (called == 0)
            return;

        var shelter = EffectSpawner.Take<ReduceTakeDamageEffect>(EffectIdConstants.REDUCE_TAKE_DAMAGE_ATTACK);
        shelter.SetAttackDamageChange(called * data.reduceTakeDamagePercent[Level], data.duration[Level] + TIME_PREPARE_TAUNT, myHero);
        shelter.Init();
        foreach (var enemy in rangeUnit.listUnitDetect)
        {
            if (enemy.isDead)
                continue;

            var taunt = EffectSpawner.Take<TauntEffect>(EffectIdConstants.TauntEffect);
            taunt.SetDataTaunt(data.duration[Level], TIME_PREPARE_TAUNT, enemy.EffectPoint, enemy, myHero);
            taunt.Init();
        }
    }
}

/// <summary>Melaena sets her bell down on the ground. A wave of sound hurts and slows all enemies round her.</summary>
public class MelaenaSkill2() : MelaenaPeal<MelaenaSkillData2>(AnimationType.SKILL2, SoundType.SKILL2, AnimationConstants.SKILL_PASSIVE2_NAME)
{
    protected override void Toll()
    {
        foreach (var enemy in rangeUnit.listUnitDetect)
        {
            if (enemy.isDead)
                continue;

            Hurt(enemy, data.damageMagic[Level] + myHero.maxArmor * data.armorPercentConvert[Level], DamageType.MAGIC, AttackType.AOE);
            SlowEffect.Put(enemy, data.slowPercent[Level], data.timeSlow[Level]);
        }
    }
}
