namespace Lampway;

/// <summary>The great arrow of Daena's active skill.</summary>
public class AsheReadySkill0 : SkillShot;

/// <summary>Shoots a great arrow, at any distance. Each enemy that it kills shortens the cooldown by a second.</summary>
public class DaenaSkill0 : BlastSkillHero<DaenaSkillData0>
{
    const float DrawSeconds = 1, FlightSeconds = 0.6f, SecondsPerKill = 1;

    /// <summary>The great arrow that the skill shoots, for each of Daena's outfits.</summary>
    public List<AsheReadySkill0> arrows = [];

    public override float SecondsToBlow => DrawSeconds + FlightSeconds;

    protected override float BlastSeconds => 0.1f;

    Action OnDrawn => field ??= Release;
    Action<Vector3> OnLanded => field ??= Blast;

    public override void PlaySkill(Vector3 position)
    {
        base.PlaySkill(position);

        // A delayed call instead of the clip's event, so that the arrow leaves even if Daena dies.
        InvokeProxy.Iinvoke.Invoke(this, OnDrawn, DrawSeconds);
    }

    protected override void Strike(BaseUnit enemy)
    {
        Attack(enemy, data.damage[Level] + myHero.maxRangedDamage * data.bonusAttackPercent[Level], DamageType.PHYSICS, AttackType.AOE);
        if (enemy.isDead)
            ReduceCooldown(SecondsPerKill);
    }

    void Release()
    {
        SkillHeroSpawner.Take<SkillShot>(myHero.ForSkin(arrows).id).Throw(myHero.FirePoint, SkillPosition, FlightSeconds, OnLanded);
        myHero.soundModule?.PlaySound(SoundType.ATTACK_RANGE);
    }
}
