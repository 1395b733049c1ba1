namespace Lampway;

/// <summary>He doesn't stop to cast: he begins his charge while he still runs, and his staff comes down as he arrives.</summary>
public class Gale : BaseHero
{
    /// <summary>The share of his charge that he has behind him when he would arrive at his usual pace.</summary>
    const float HeadStart = .8f;

    /// <summary>So soon he has lowered his head, and runs so many times as fast.</summary>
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

    /// <summary>His clip goes on, but not his legs.</summary>
    public override void Stun(float time)
    {
        base.Stun(time);
        if (IsCharging)
            movementModule.Stop();
    }

    /// <summary>In a charge he is already leaping.</summary>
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
