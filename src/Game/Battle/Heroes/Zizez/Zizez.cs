namespace Lampway;

/// <summary>Whoever catches him in his leap brings him down, hooks first.</summary>
public class Zizez : BaseHero
{
    public ZizezSkill0 show = null!;

    public override void Stun(float time)
    {
        base.Stun(time);
        if (!isDead && skillModule.IsSkillActivePlaying)
            show.Drop();
    }
}
