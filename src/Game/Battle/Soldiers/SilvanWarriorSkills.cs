using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>What a Grove Blade does in place of an attack, once a plain one of the same kind has readied it by chance. It is his barracks' deed.</summary>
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

    /// <summary>With a chance of its own it counts double, whatever his critical chance adds to that.</summary>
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

/// <summary>Leaf Whirl: he spins, and cuts all round him, the resistant deepest.</summary>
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

/// <summary>Heartwood Arrow: a heavy shot, heavier still on the armoured.</summary>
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
