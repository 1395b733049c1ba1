using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>
/// A Grove Blade's skill, which replaces an attack. Plain attacks of the same kind make it ready by chance. Its hits are credited to the barracks.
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

    /// <summary>Works out the damage to an enemy. It has its own chance to be doubled, apart from the soldier's critical hits.</summary>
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

/// <summary>Leaf Whirl: the soldier spins and hurts all enemies around him. More resistance means more damage.</summary>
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

/// <summary>Heartwood Arrow: a heavy shot. It hurts an enemy more if that has more armour.</summary>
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
