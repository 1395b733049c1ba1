namespace Lampway;

/// <summary>Some blows find him gone, and get an answer. For that long nothing touches him.</summary>
public class Elduin : BaseHero
{
    public ElduinSkill2 riposte = null!;

    public override void Created()
    {
        base.Created();
        OnCrit += _ => soundModule?.PlaySound(SoundType.SKILL3);
    }

    /// <summary>He dodges on the run, too, and then runs on.</summary>
    public override void UpdateManually()
    {
        base.UpdateManually();
        if (movementModule.IsMove && animationModule.IsIdle)
            animationModule.Loop(GetAnimationName(AnimationType.MOVE));
    }

    /// <summary>If he arrives meanwhile, his answer goes on.</summary>
    public override void PlayIdleAnim()
    {
        if (!riposte.IsPlaying)
            base.PlayIdleAnim();
    }

    protected override void HandleOnTakeDamage(CombatEvent hit)
    {
        if (!riposte.IsSafe && !riposte.TryDodge(hit))
            base.HandleOnTakeDamage(hit);
    }
}
