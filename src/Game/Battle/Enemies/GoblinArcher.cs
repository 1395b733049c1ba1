namespace Lampway;

/// <summary>A slinger. One also appears when a Goat Rider has lost his goat.</summary>
public class GoblinArcher : BowEnemy
{
    protected override DamageType ArrowType => damageRangeType;

    Action WalkOff => field ??= UpdateAIState;

    /// <summary>Makes the slinger appear where he fell off his goat. He gets up before he walks on along his lane, but can shoot at once.</summary>
    public void GetUp(int point, Vector3 place)
    {
        FindPoint(point, place);
        SetUnitDeteckAttackImmediately();
        SetOpacity(1);
        AIState = AI_STATE.NONE;
        SetAnimation(AnimationConstants.APPEAR_NAME, loop: false, clips.idle, loopAnimEnd: true);
        InvokeProxy.Iinvoke.Invoke(this, WalkOff, GetAnimationLength(AnimationConstants.APPEAR_NAME));
    }
}
