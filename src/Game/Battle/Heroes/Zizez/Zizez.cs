namespace Lampway;

/// <summary>Whatever he does, somebody's coin spins beside his ear.</summary>
public class Zizez : BaseHero
{
    const string ANIM_MIX = "fx";
    const int MixTrack = 1;

    public override void Init()
    {
        base.Init();
        myAnimSkeleton?.Play(ANIM_MIX, loop: true, MixTrack);
    }

    /// <summary>Whoever catches him in his leap brings him down, hooks first.</summary>
    public override void Stun(float time)
    {
        base.Stun(time);
        if (!isDead && skillModule.IsSkillActivePlaying)
            (skillModule.GetSkillCurrent() as ZizezSkill0)?.Drop();
    }

    protected override void Fall()
    {
        ClearMixAnimation(MixTrack);
        base.Fall();
    }
}
