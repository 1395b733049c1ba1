namespace Lampway;

/// <summary>Mirror Mark: attacks leave marks on their target. After a few, they burst and hurt it. Marks by all Mirror Guards count.</summary>
public class SilverKnightSkill0 : SoldierSkill<SilverKnightSkill0Data>
{
    public SoundClip? burstSound;

    Action<CombatEvent> OnAttack => field ??= HandleOnAttack;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Owner.OnAttack.PutLast(OnAttack);
    }

    protected override void IgnoreEvent()
    {
        base.IgnoreEvent();
        Owner.OnAttack -= OnAttack;
    }

    /// <summary>Marks the target of an attack. The burst is also an attack, by the soldier who set the last mark, but leaves no mark.</summary>
    void HandleOnAttack(CombatEvent hit)
    {
        if (hit.AttackType == AttackType.OTHER)
            SoundManager.Play(burstSound);
        else if (!hit.Target.IsDead && !Owner.isSilent)
            Mark(hit.Target);
    }

    void Mark(BaseUnit enemy)
    {
        var mark = EffectSpawner.Take<WarriorMarkEffect>(EffectIdConstants.WARRIOR_MARK_EFFECT);
        mark.SetData(enemy, Owner, data.damageBonusByMagicResistances[Level], data.effectLifetimes[Level], data.stackCounts[Level]);
        mark.Init();
        SoundManager.Play(audioSkill);
    }
}

/// <summary>Cracked Mirror: a badly hurt soldier attacks faster and steals life. Once healed, he may keep both for a while.</summary>
public class SilverKnightSkill1 : SoldierSkill<SilverKnightSkill1Data>
{
    const float Endless = -1;

    EffectHandle _rage, _haste, _thirst;

    Action<CombatEvent> OnHurt => field ??= _ => InvokeProxy.Iinvoke.Invoke(this, OnSuffered, World.Clock.Delta);
    Action OnSuffered => field ??= LookAtHisWounds;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Owner.OnTakeDamage.PutLast(OnHurt);
        LookAtHisWounds();
    }

    protected override void IgnoreEvent()
    {
        base.IgnoreEvent();
        Owner.OnTakeDamage -= OnHurt;
    }

    void LookAtHisWounds()
    {
        var isHurt = !Owner.IsDead && Owner.HealthPercent < data.healthConditions[Level];
        if (Owner.isSilent || isHurt == _rage.IsRunning)
            return;

        if (isHurt)
            Rage();
        else
            CalmDown();
    }

    void Rage()
    {
        var rage = EffectSpawner.Take<DynamicEffect>(EffectIdConstants.SILVER_KNIGHT_RAGE_SHIELD_EFFECt);
        rage.SetData(Endless, Owner.Position, Owner, size: 1, isFlip: false);
        rage.Init();
        _rage = rage.Handle;

        var secondsSaved = StatsUtils.GetAttackSpeedIncrease(data.aspdBonuses[Level], Owner.maxAttackSpeed);
        _haste = Raise(EffectIdConstants.SILVER_KNIGHT_RAGE_ASPD_EFFECt, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, secondsSaved);
        _thirst = Raise(EffectIdConstants.SILVER_KNIGHT_RAGE_LIFESTEAL_EFFECt, EFFECT_TYPE.LIFE_STEAL, StatType.LIFE_STEAL, data.lifestealBonuses[Level]);
        SoundManager.Play(audioSkill);
    }

    EffectHandle Raise(int id, EFFECT_TYPE kind, StatType stat, float value)
    {
        var effect = EffectSpawner.Take<AffectStatEffect>(id);
        effect.SetAffectData(value, isPercent: false, Owner, Owner, kind, stat, isIncrease: true, Endless).Init();
        return effect.Handle;
    }

    void CalmDown()
    {
        _rage.End();
        _haste.End();
        _thirst.End();
    }
}
