namespace Lampway;

/// <summary>Gale doesn't stop to use his active skill: he begins its clip while he still runs, and strikes as he arrives.</summary>
public class Gale : BaseHero
{
    /// <summary>How much of the clip is over when Gale would arrive at his usual speed, as a share.</summary>
    const float HeadStart = .8f;

    /// <summary>How many seconds after the clip began Gale runs faster, and how many times as fast.</summary>
    const float SpurtsAfter = .3f, SpurtPace = 2;

    Action OnHeadDown => field ??= Spurt;

    float HeadStartSeconds => HeadStart * animationModule.SecondsFor(GetAnimationName(AnimationType.SKILL0));

    bool IsCharging => skillModule.IsSkillActivePlaying && movementModule.IsMove;

    public override void UpdateManually()
    {
        base.UpdateManually();
        if (skillModule.skillActiveReady && movementModule.IsMove && CheckCanUseSkill() && movementModule.SecondsLeft <= HeadStartSeconds)
            Charge();
    }

    public override float SecondsToCast((Vector3 Place, float Length) way) => Math.Max(base.SecondsToCast(way) - HeadStartSeconds, 0);

    /// <summary>Stuns Gale. During a charge, this stops his legs, but not his clip.</summary>
    public override void Stun(float time)
    {
        base.Stun(time);
        if (IsCharging)
            movementModule.Stop();
    }

    /// <summary>Does nothing during a charge, because Gale is already leaping.</summary>
    protected override void HandleOnMoveComplete(Vector3 point)
    {
        if (!skillModule.IsSkillActivePlaying)
            base.HandleOnMoveComplete(point);
    }

    void Charge()
    {
        PlaySkillActive(skillModule.NextPoint);
        InvokeProxy.Iinvoke.Invoke(this, OnHeadDown, SpurtsAfter);
    }

    void Spurt()
    {
        if (IsCharging)
            movementModule.Pace = SpurtPace;
    }
}
