namespace Lampway;

/// <summary>The hero Zizez. If he is frozen in the leap of his active skill, he comes down at once.</summary>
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
