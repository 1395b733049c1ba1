namespace Lampway;

/// <summary>While he fights, Elduin may dodge a hit and shoot straight ahead. Nothing can hurt him meanwhile.</summary>
public class Elduin : BaseHero
{
    public ElduinSkill2 riposte = null!;

    public override void Created()
    {
        base.Created();
        OnCrit += _ => soundModule?.PlaySound(SoundType.SKILL3);
    }

    /// <summary>If Elduin dodges on his way to an opponent, plays his running clip again afterwards.</summary>
    public override void UpdateManually()
    {
        base.UpdateManually();
        if (movementModule.IsMove && animationModule.IsIdle)
            animationModule.Loop(GetAnimationName(AnimationType.MOVE));
    }

    /// <summary>Plays the idle clip, but doesn't interrupt Elduin while he dodges and shoots back.</summary>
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
