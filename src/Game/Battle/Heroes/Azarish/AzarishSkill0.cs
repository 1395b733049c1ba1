namespace Lampway;

/// <summary>He comes as a dragon and sets the ground around him alight, wherever he goes.</summary>
public class AzarishSkill0 : ActiveSkillHero<AzarishSkillData0>
{
    /// <summary>Until the dragon has filled his chest. The man who is still aiming has no such clip to ask.</summary>
    const float SecondsToBreath = 0.76f;

    public AzarishFire fire = null!;
    public float radius;

    /// <summary>From his mouth to the fire, while he breathes it.</summary>
    public SkinLooks breath = null!;

    public override float region => radius;
    public override bool IsAroundHero => true;

    public override float SecondsToBlow => SecondsToBreath;

    /// <summary>Whatever he does next ends his breath, if it hasn't ended.</summary>
    public override void Created()
    {
        base.Created();
        myHero.myAnimSkeleton!.Began += _ => breath.Node.Active = false;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_ACTIVE_NAME)
            return;

        breath.Node.Active = true;
        breath.Show(myHero.SkinId);
        var damage = data.damage[Level] + myHero.resistance * data.resistancePercent[Level];
        BulletSpawner.Take(fire, myHero.Position)
            .Init(myHero, myHero.SkinId, radius, data.duration[Level], damage, data.interval[Level], new(data.hpPercent[Level], data.burnTime[Level]));
        CameraController.Shake();
    }
}
