namespace Lampway;

/// <summary>By chance, Elduin dodges an attack and shoots back. Nothing can hurt him meanwhile.</summary>
public class Elduin : BaseHero
{
    public ElduinSkill2 riposte = null!;

    public override void Created()
    {
        base.Created();
        OnCrit += _ => soundModule?.PlaySound(SoundType.SKILL3);
    }

    /// <summary>Plays the running clip again after Elduin has dodged on his way.</summary>
    public override void UpdateManually()
    {
        base.UpdateManually();
        if (movementModule.IsMove && animationModule.IsIdle)
            animationModule.Loop(GetAnimationName(AnimationType.MOVE));
    }

    /// <summary>If Elduin arrives while he shoots back, that clip isn't interrupted.</summary>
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
