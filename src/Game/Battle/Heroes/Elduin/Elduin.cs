namespace Lampway;

/// <summary>Some blows find him gone, and get an answer. Until he has given it, nothing touches him.</summary>
public class Elduin : BaseHero
{
    public ElduinSkill2 riposte = null!;

    public override void Created()
    {
        base.Created();
        OnCrit += _ => soundModule?.PlaySound(SoundType.SKILL3);
    }

    protected override void HandleOnTakeDamage(CombatEvent hit)
    {
        if (!riposte.IsPlaying && !riposte.TryDodge(hit))
            base.HandleOnTakeDamage(hit);
    }
}
