namespace Lampway;

/// <summary>Fresh from the Oven: a loaf that bursts among enemies and sets them on fire, which takes a share of their full health.</summary>
public class ZanniaSkill0 : ActiveSkillHero<ZanniaSkillData0>
{
    /// <summary>A loaf for each of Zannia's outfits.</summary>
    public List<ZanniaBulletSkillActive> loaves = [];

    /// <summary>How far from its aim a loaf hurts enemies.</summary>
    public float radius;

    float? _damage;

    public override float region => radius;

    public override float SecondsToBlow => SecondsTo(AnimationConstants.SKILL_ACTIVE_NAME) + BakedBullet.FlightSeconds - BakedBullet.HotSeconds;

    Action<Vector3> OnHot => field ??= Burst;
    Action<BaseUnit> OnCaught => field ??= Burn;

    public override void SetData(int level)
    {
        base.SetData(level);
        _damage = null;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_ACTIVE_NAME)
            return;

        // All loaves in a battle are as strong as the first.
        _damage ??= data.damage[Level] + myHero.maxRangedDamage * data.maxAtkPercent[Level];
        BulletSpawner.Take(myHero.ForSkin(loaves), myHero.FirePoint).Init(SkillPosition, myHero, OnHot);
        myHero.soundModule?.PlaySound(SoundType.ATTACK_RANGE);
    }

    void Burst(Vector3 place)
    {
        FindAround(place, radius, OnCaught, seconds: BakedBullet.HotSeconds);
        CameraController.Shake();
    }

    void Burn(BaseUnit enemy)
    {
        Attack(enemy, _damage!.Value, DamageType.MAGIC, AttackType.AOE);
        BurningEffect.Put(enemy, myHero, enemy.maxHealth * data.hpPercent[Level], data.burnTime[Level]);
    }
}
