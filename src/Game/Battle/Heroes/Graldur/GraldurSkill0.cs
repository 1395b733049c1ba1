namespace Lampway;

/// <summary>Foundation Stone: Graldur's stomp stuns and hurts enemies. Each enemy it hits raises every hero's damage until that hero dies.</summary>
public class GraldurSkill0() : ShockSkillHero<GraldurSkillData0>(AnimationConstants.SKILL_ACTIVE_NAME)
{
    const float WholeMap = 50, SecondsToStrength = .8f;

    /// <summary>Shown on each hero whose damage Graldur's stomp raises.</summary>
    public DynamicEffect strength = null!;

    int _numberTargetDetect;

    Action OnSettled => field ??= BuffDamageHero;
    Action<BaseUnit> OnAlly => field ??= BuffDamage;

    protected override void Land()
    {
        _numberTargetDetect = 0;
        base.Land();
        InvokeProxy.Iinvoke.Invoke(this, OnSettled, SecondsToStrength);
    }

    protected override void Strike(BaseUnit enemy)
    {
        _numberTargetDetect++;
        Hurt(enemy, data.damage[Level] + myHero.maxArmor * data.armorPercent[Level], DamageType.PHYSICS, AttackType.MELEE);
    }

    void BuffDamageHero()
    {
        if (_numberTargetDetect > 0)
            FindAround(myHero.Position, WholeMap, OnAlly, LayerConstants.ALLY_ONLY);
    }

    /// <summary>Raises a hero's damage until that hero dies, or the battle ends.</summary>
    void BuffDamage(BaseUnit ally)
    {
        if (ally is not BaseHero hero)
            return;

        hero.AddDamage(data.damageBonus[Level] * _numberTargetDetect, canAddInit: false);
        EffectSpawner.Take<DynamicEffect>(strength.id).InitOn(hero);
    }
}
