namespace Lampway;

/// <summary>Second Wind: heals the soldier when an enemy dies near him, whoever killed it.</summary>
public class MountainFighterSkill0 : SoldierSkill<MountainFighterSkill0Data>
{
    const float HealSeconds = 1;

    public RangeUnit healingRange = null!;

    Action<BaseUnit> OnLeft => field ??= DrinkToTheFallen;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        healingRange.UnitOutRange = OnLeft;
        healingRange.SetRange(data.healingRanges[Level]);
        healingRange.SetActive(true);
    }

    protected override void IgnoreEvent()
    {
        base.IgnoreEvent();
        healingRange.UnitOutRange = null;
        healingRange.SetActive(false);
    }

    /// <summary>Heals the soldier.</summary>
    protected override void PlaySkill()
    {
        var heal = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        heal.SetHealingData(Owner, data.healingHealths[Level], HealSeconds);
        heal.Init();
        SoundManager.Play(audioSkill);
    }

    /// <summary>
    /// Called when an enemy has left the circle. If it died, the soldier plays the clip that heals him; on the way to his flag, he heals without it.
    /// Does nothing while he is silenced.
    /// </summary>
    void DrinkToTheFallen(BaseUnit enemy)
    {
        if (enemy.health > 0 || Owner.isSilent)
            return;

        if (Owner.myState == Soldier.AI_STATE.RALLY)
            PlaySkill();
        else
            Owner.Interject(skillData.trigger);
    }
}

/// <summary>Thick Skull: for a while the soldier takes less damage, and his hits deal extra damage that ignores armour and resistance.</summary>
public class MountainFighterSkill1 : SoldierSkill<MountainFighterSkill1Data>
{
    protected override void PlaySkill()
    {
        StartCooldown();
        var seconds = data.effectLifeTimes[Level];

        var horns = EffectSpawner.Take<ReduceTakeDamageEffect>(EffectIdConstants.MOUNTAIN_SHIELD_EFFECT);
        horns.SetAttackDamageChange(data.reducedDamages[Level], seconds, Owner);
        horns.Init();

        var hands = EffectSpawner.Take<DamageBonusEachAttacksEffect>(EffectIdConstants.DAMAGE_BONUS_EACH_ATTACK_EFFECT);
        hands.SetData(seconds, Owner.Position, Owner, size: 1, isFlip: false);
        hands.SetBonusDamage(data.pureDamageBonuses[Level], DamageType.DIRECT);
        hands.Init();
        SoundManager.Play(audioSkill);
    }
}
