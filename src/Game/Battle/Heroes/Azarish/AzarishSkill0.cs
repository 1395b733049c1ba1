namespace Lampway;

/// <summary>Azarish comes as a dragon and sets the ground around him on fire. The fire follows him.</summary>
public class AzarishSkill0 : ActiveSkillHero<AzarishSkillData0>
{
    /// <summary>The seconds from the start of the skill until it strikes. A constant, because Azarish only has its clip as a dragon.</summary>
    const float SecondsToBreath = 0.76f;

    public AzarishFire fire = null!;
    public float radius;

    /// <summary>The flames from Azarish's mouth to the ground, shown while he breathes fire.</summary>
    public SkinLooks breath = null!;

    public override float region => radius;
    public override bool IsAroundHero => true;

    public override float SecondsToBlow => SecondsToBreath;

    /// <summary>Hides the flames from Azarish's mouth whenever a new clip begins.</summary>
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
