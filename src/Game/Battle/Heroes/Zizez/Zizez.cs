namespace Lampway;

/// <summary>Whoever freezes him in his leap brings him down, hooks first: up there nobody would see him. No other stun stops his show.</summary>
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
