using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>
/// A Grove Blade's special blow or shot. Each plain one has a chance to make the next one special. Special hits are credited to the barracks.
/// </summary>
public abstract class SilvanWarriorSkill<T> : SoldierSkill<T> where T : SilvanWarriorSkillData
{
    Action<string> OnClip => field ??= MayBeReadiedBy;

    protected abstract bool IsReadiedBy(string clip);

    protected abstract void Strike();

    protected override void Init() => Tracker.isReady = false;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Owner.onStartAnimation.PutLast(OnClip);
    }

    protected override void IgnoreEvent()
    {
        base.IgnoreEvent();
        Owner.onStartAnimation -= OnClip;
    }

    protected override void PlaySkill()
    {
        Tracker.isReady = false;
        Strike();
    }

    /// <summary>Returns the skill's damage plus shareOfDefence, which is in damage points. By chance, the sum is doubled.</summary>
    protected float DamageTo(BaseUnit victim, float shareOfDefence, AttackType attackType)
    {
        var damage = data.damage[Level] + shareOfDefence;
        if (!RandomUtils.GetBool(data.critChances[Level]))
            return damage;

        Owner.EventOnCrit(damage * 2, DamageType.PHYSICS, attackType, Owner.myOffice, victim);
        return damage * 2;
    }

    void MayBeReadiedBy(string clip)
    {
        if (!Tracker.isReady && IsReadiedBy(clip))
            Tracker.isReady = RandomUtils.GetBool(data.triggerRatios[Level]);
    }
}

/// <summary>Leaf Whirl: the soldier spins and hurts all enemies on the ground around him, more if they have more resistance.</summary>
public class SilvanWarriorSkill0 : SilvanWarriorSkill<SilvanWarriorSkill0Data>
{
    public RangeUnit rangeDetectSkill = null!;

    protected override bool IsReadiedBy(string clip) => clip is ATTACK_MELEE1_NAME or ATTACK_MELEE2_NAME;

    protected override void Strike()
    {
        SoundManager.Play(audioSkill);
        foreach (var enemy in rangeDetectSkill.listUnitDetect)
        {
            if (!enemy.IsDead)
                Owner.EventAttack(DamageTo(enemy, data.resistPerConvert[Level] * enemy.maxResistance, AttackType.MELEE), DamageType.PHYSICS, AttackType.MELEE, Owner.myOffice, enemy);
        }
    }
}

/// <summary>Heartwood Arrow: a heavy shot. A share of the target's armour is added to its damage.</summary>
public class SilvanWarriorSkill1 : SilvanWarriorSkill<SilvanWarriorSkill1Data>
{
    public Arrow myArrow = null!;

    protected override bool IsReadiedBy(string clip) => clip == ATTACK_RANGE1_NAME;

    protected override void Strike()
    {
        var warrior = (SilvanWarriorsSoldier)Owner;
        if (warrior.rangeTarget is not { IsDead: false } victim)
            return;

        warrior.Shoot(myArrow, warrior.myOffice, DamageTo(victim, data.armorPerConvert[Level] * victim.maxArmor, AttackType.RANGED));
        SoundManager.Play(audioSkill);
    }
}
