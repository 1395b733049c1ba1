namespace Lampway;

/// <summary>Sets attackers of its target on fire, which costs them a share of their own full health each second.</summary>
public class FireArmorEffect : DynamicEffect
{
    float _hpPercentConvert, _timeBurn;

    Action<CombatEvent> OnHurt => field ??= BurnAttacker;

    public void SetFireArmorData(float hpRatioConvert, float timeBurn, float liveTime, BaseUnit? target)
    {
        _hpPercentConvert = hpRatioConvert;
        _timeBurn = timeBurn;
        this.liveTime = liveTime;
        this.target = target;
    }

    protected override void Begin(BaseUnit target) => target.OnTakeDamage += OnHurt;

    protected override void End(BaseUnit target) => target.OnTakeDamage -= OnHurt;

    /// <summary>Sets the attacker on fire, even if the hit has just killed the target.</summary>
    void BurnAttacker(CombatEvent hit)
    {
        if (hit.Target != target || hit.Damage < 0 || !hit.Attacker.Exists() || hit.Attacker.isDead)
            return;

        BurningEffect.Put(hit.Attacker, target, _hpPercentConvert * hit.Attacker.maxHealth, _timeBurn);
    }
}

/// <summary>Fire armour, which burns attackers, on Azarish or an ally. The flames match the skin that the player chose for Azarish.</summary>
public class FireArmorEffectAzarish : FireArmorEffect
{
    public SkinLooks skins = null!;

    protected override void Begin(BaseUnit target)
    {
        base.Begin(target);
        skins.Show(BaseUser.Instance.Accessories.GetSkinIdCurrent((int)HeroType.Azarish));
    }
}

/// <summary>Adds a second hit to each attack by the unit that has this effect. Life steal heals from that hit, too.</summary>
public abstract class AbstractDamageBonusEachAttacksEffect : DynamicEffect
{
    /// <summary>If true, a unit can have several of these effects.</summary>
    public bool isMultiple;

    DamageType _damageType;

    protected float Bonus { get; private set; }

    Action<CombatEvent> OnAttack => field ??= DealDamage;

    public void SetBonusDamage(float bonusDamage, DamageType damageType)
    {
        Bonus = bonusDamage;
        _damageType = damageType;
    }

    public override bool IsEffectBuff() => true;

    protected abstract float DamageTo(BaseUnit victim);

    protected override void Begin(BaseUnit target) => target.OnAttack += OnAttack;

    protected override void End(BaseUnit target) => target.OnAttack -= OnAttack;

    protected override void HandleOnNewEffectAdded(DynamicEffect effect)
    {
        if (!isMultiple)
            base.HandleOnNewEffectAdded(effect);
    }

    void DealDamage(CombatEvent attack)
    {
        if (!IsRunning || attack.Damage < 0 || attack.Target.isDead)
            return;

        var hit = attack with { Damage = DamageTo(attack.Target), DamageType = _damageType };
        hit.Target.OnTakeDamage.Raise(hit);
        if (hit.Attacker is not { isDead: false } attacker)
            return;

        // This event was already raised with the health that was really lost. Now it is raised with the full damage.
        attacker.OnDealDamage.Raise(hit);
        attacker.Heal(hit.Damage * attacker.lifeSteal, AttackType.RANGED);
    }
}

public class DamageBonusEachAttacksEffect : AbstractDamageBonusEachAttacksEffect
{
    protected override float DamageTo(BaseUnit victim) => Bonus;
}

/// <summary>Adds a second hit to each attack, whose damage is a share of the victim's full health.</summary>
[Kept]
public class DamageBonusPerMaxHpEachAttacksEffect : AbstractDamageBonusEachAttacksEffect
{
    protected override float DamageTo(BaseUnit victim) => Bonus * victim.maxHealth;
}
