/*
 * While a skill plays, a challenge or a cancelled combat only changes fields here, and the base
 * class's handling is skipped.
 */
namespace Lampway;

/// <summary>A <see cref="SteadfastEnemy"/> who also fights from afar.</summary>
public abstract class SteadfastMage : MagicEnemy
{
    public abstract bool IsPlayingSkill { get; }

    public override void GetChallenged(BaseUnit challenger)
    {
        // With melee disabled, canAttack becomes true at once; otherwise it becomes false.
        if (IsPlayingSkill)
            (target, rangeTarget, canAttack, AIState) = (challenger, null, disableAtkMelee, AI_STATE.ATTACK);
        else
            base.GetChallenged(challenger);
    }

    public override void OnCancelCombat()
    {
        // AIState and rangeTarget stay as they are.
        if (IsPlayingSkill)
            target = null;
        else
            base.OnCancelCombat();
    }
}
