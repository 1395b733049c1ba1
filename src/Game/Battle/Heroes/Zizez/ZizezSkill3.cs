/*
 * Rolls for a spin on Zizez's damaging melee attacks and keeps a success in IsReady. PlaySkill
 * spends that flag and starts the clip, whose event then finds the enemies around him and hands
 * them to Strike.
 */
using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>By chance, an attack is followed by a spin that hurts and slows all enemies around Zizez.</summary>
public class ZizezSkill3 : BaseSkillHero<ZizezSkillData3>
{
    public float reach;
    public BaseEffect wave = null!;

    /// <summary>How a hit of the spin looks, for each of Zizez's outfits.</summary>
    public List<BaseEffect> impacts = [];

    Action<BaseUnit> OnCaught => field ??= Strike;

    public override void Created()
    {
        base.Created();
        myHero.OnAttack += TryBegin;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        // Drops a success that was rolled before the level was set.
        IsReady = false;
    }

    public override void PlaySkill()
    {
        base.PlaySkill();
        IsReady = false;
        Perform(AnimationType.SKILL3, SoundType.SKILL3);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != SKILL_PASSIVE3_NAME)
            return;

        EffectSpawner.Show(wave, myHero.Position);
        FindAround(myHero.Position, reach, OnCaught);
    }

    /// <summary>
    /// Level is tested first because it indexes triggerRate. With |=, a failed roll cannot cancel
    /// an earlier success that still waits.
    /// </summary>
    void TryBegin(CombatEvent hit) => IsReady |= Level >= 0 && hit is { Damage: > 0, AttackType: AttackType.MELEE } && RandomUtils.GetBool(data.triggerRate[Level]);

    void Strike(BaseUnit enemy)
    {
        EffectSpawner.Show(myHero.ForSkin(impacts), enemy.EffectPoint);
        // With damageBonus 50, hpPercent 0.1 and maxHealth 1000, the hit is 50 + 100 = 150.
        Hurt(enemy, data.damageBonus[Level] + enemy.maxHealth * data.hpPercent[Level], DamageType.MAGIC, AttackType.DAMAGE_BONUS);
        if (!enemy.isDead)
            SlowEffect.Put(enemy, data.slowPercent[Level], data.slowTime[Level]);
    }
}
