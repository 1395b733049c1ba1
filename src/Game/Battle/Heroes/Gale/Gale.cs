namespace Lampway;

/// <summary>Gale doesn't stop to use his active skill: he begins its clip while he still runs, and strikes soon after he arrives.</summary>
public class Gale : BaseHero
{
    /// <summary>How early Gale begins his active skill's clip: at his usual speed, he would arrive by the time this share of it is over.</summary>
    const float HeadStart = .8f;

    /// <summary>How many seconds after the start of his active skill Gale begins to run faster.</summary>
    const float SpurtsAfter = .3f;

    /// <summary>How many times as fast as usual Gale runs shortly before his active skill strikes.</summary>
    const float SpurtPace = 2;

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

    /// <summary>Stuns Gale. If he is already charging with his active skill, he stops where he is, and still strikes there.</summary>
    public override void Stun(float time)
    {
        base.Stun(time);
        if (IsCharging)
            movementModule.Stop();
    }

    /// <summary>Called when Gale arrives. Does nothing while his active skill plays, because standing idle would cut off its clip.</summary>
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
