using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hammer Ogre: leaps, and hits all soldiers and heroes around him. The blow may stun, and then it stuns all of them.</summary>
public class Enemy25Skill0() : ShockSkillEnemy<Enemy25SkillData0>(SKILL_ACTIVE_NAME, sound: 0)
{
    bool _stuns;

    protected override void Strike()
    {
        enemy.PlaySkillSound(1);
        _stuns = RandomUtils.GetBool(data.ratioStun[Level]);
        base.Strike();
    }

    protected override void Strike(BaseUnit victim)
    {
        enemy.EventAttack(data.damage[Level], DamageType.PHYSICS, AttackType.AOE, enemy, victim);
        if (_stuns && !victim.isDead)
            StunEffect.Put(victim, data.durationStun[Level]);
    }
}

public class Enemy25SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn ratioStun = new("ratio");    // the chance that a blow stuns everybody it hits
    public readonly NumberColumn durationStun = new("time");   // seconds
}
