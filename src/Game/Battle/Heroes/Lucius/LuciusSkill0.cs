namespace Lampway;

/// <summary>Lucius leaps up where he stands, and throws his hook at the chosen point. Its blast deals double damage to badly hurt enemies.</summary>
public class LuciusSkill0 : BlastSkillHero<LuciusSkillData0>
{
    const float FlightSeconds = 0.1f;

    /// <summary>A hook for each of Lucius's outfits.</summary>
    public List<SkillShot> hooks = [];

    public override float SecondsToBlow => SecondsTo(AnimationConstants.SKILL1_NAME) + FlightSeconds;

    Action<Vector3> OnLanded => field ??= Blast;

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName == AnimationConstants.SKILL1_NAME)
            SkillHeroSpawner.Take<SkillShot>(myHero.ForSkin(hooks).id).Throw(myHero.FirePoint, SkillPosition, FlightSeconds, OnLanded);
    }

    protected override void Strike(BaseUnit enemy)
    {
        var damage = data.damage[Level] + myHero.maxDamage * data.bonusDamage[Level];
        var times = enemy.HealthPercent < data.hpDoubleDamagePercent[Level] ? 2 : 1;
        Hurt(enemy, damage * times, DamageType.PHYSICS, AttackType.RANGED);
    }
}
