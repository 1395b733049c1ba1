namespace Lampway;

/// <summary>Bottled Thunder: a long flash through all enemies in line, which ignores a part of their resistance.</summary>
public class LydiaSkill0 : ActiveSkillHero<LydiaSkillData0>
{
    const string BottleMouth = "spout";

    /// <summary>Notices enemies in the strip of ground that the flash hits. It begins at Lydia's feet, and is turned to where she aims.</summary>
    public BoxCollision victims = null!;
    public BoxShape strip = null!;
    public SkinImpactEffect flash = null!;

    public override float lineLength => strip.size.X;
    public override float region => strip.size.Y / 2;

    public override float SecondsToBlow => SecondsTo(AnimationConstants.SKILL_ACTIVE_NAME);

    public override void PlaySkill(Vector3 position)
    {
        base.PlaySkill(position);
        strip.Node.WorldAngle = MathUtils.AngleOf((position - myHero.Position).AsVector2());
        victims.SetActive(true);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_ACTIVE_NAME)
            return;

        Flash();
        var damage = data.damageMagic[Level] + myHero.maxRangedDamage * data.bonusAttackPercent[Level];
        foreach (var enemy in victims.list)
        {
            if (!enemy.isDead)
                Hurt(enemy, enemy.CalculateDamageIgnoreDefense(damage, enemy.resistance, data.resistanceIgnorePercent[Level], DamageType.MAGIC), DamageType.MAGIC, AttackType.AOE);
        }
        victims.SetActive(false);
        CameraController.Shake();
    }

    /// <summary>Shows the flash from the bottle to the far end of the strip, at the height of a body.</summary>
    void Flash()
    {
        var from = myHero.myAnimSkeleton!.PlaceOf(BottleMouth);
        var to = new Vector3(Vector2.Transform(new(lineLength, 0), strip.Node.ToWorld), 0) + myHero.effectPoint;
        var way = (to - from).AsVector2();
        var light = EffectSpawner.Take<SkinImpactEffect>(flash.id);
        light.SetSkinEffect(myHero.SkinId);
        light.SetRotation(MathUtils.AngleOf(way));
        light.SetSize(way.Length() / lineLength, 1);
        light.Init(from);
    }
}
