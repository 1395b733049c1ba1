namespace Lampway;

/// <summary>One of those who come for the lamp.</summary>
public class BaseEnemy : BaseUnit, ITauntAble
{
    public enum AI_STATE { NONE, MOVE, ATTACK, DIE }

    public AI_STATE AIState { get; set; }

    /// <summary>The end of this life has been announced.</summary>
    public bool HadCallEventDead { get; set; }

    public override bool CheckCanTakeDamage() => true;

    /// <summary>Whether it can't keep up a skill.</summary>
    public bool CheckStopSkill() => isDead || isStun || isSilent;

    public virtual void PrepareTaunt(BaseHero hero, float timeMove)
    {
        if (isDead || target == hero)
            return;

        (canAttack, isTaunt, target) = (false, true, null);
        PlayIdleAnim();
    }

    public virtual void Taunt(BaseHero hero)
    {
        if (!isDead)
            (canAttack, target, AIState) = (true, hero, AI_STATE.ATTACK);
    }

    public virtual void RemoveTaunt(BaseHero hero)
    {
        isTaunt = false;
        if (!isDead)
            (canAttack, target, AIState) = (true, null, AI_STATE.MOVE);
    }
}
