namespace Lampway;

/// <summary>Zizez comes down at once if he is frozen while he leaps, because he couldn't be seen up there. No other stun stops his active skill.</summary>
public class Zizez : BaseHero
{
    public ZizezSkill0 show = null!;

    public override void Stun(float time)
    {
        base.Stun(time);
        if (!isDead && skillModule.IsSkillActivePlaying && HasEffect<FrozenEffect>())
            show.Drop();
    }
}
