namespace Lampway;

/// <summary>Some of them come on a goat, and go on alone when that has fallen.</summary>
public class GoblinArcher : BowEnemy
{
    protected override DamageType ArrowType => damageRangeType;

    Action WalkOff => field ??= UpdateAIState;

    /// <summary>Begins where he has fallen off his goat, somewhere after that point of his lane: he picks himself up before he walks on, but shoots at once.</summary>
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
