namespace Lampway;

/// <summary>A golem that throws rocks into crowds. It doesn't see flyers.</summary>
public class GolemTower : RangedTower
{
    /// <summary>How far from where they land its strikes hurt.</summary>
    public float explodeRange;

    protected override GolemPerks Perks => field ??= new(this);

    public override void InitBaseTowerData(BaseUnitData data, int levelUpgrade, int levelUpgradeStarPurple)
    {
        base.InitBaseTowerData(data, levelUpgrade, levelUpgradeStarPurple);
        explodeRange = ((GolemTowerData)data).explodeRange;
    }

    public override void OnDetectEnemyInRange(BaseUnit enemy)
    {
        if (!enemy.IsType(UnitType.FLY))
            base.OnDetectEnemyInRange(enemy);
    }

    /// <summary>Its golem lets go of the rock.</summary>
    public void Toss(BaseUnit victim) => TakeRock(ShootPoint).Toss(this, victim);

    /// <summary>The rock comes down.</summary>
    public void Attack(BaseUnit victim, float damage)
    {
        Strike(victim, damage);
        Perks.TryMeteor(victim);
    }

    /// <summary>The hits are the tower's own.</summary>
    public virtual void Strike(BaseUnit victim, float damage) => TakeRock(victim.Position).Init(damage, this, victim, explodeRange);

    /// <summary>It has no crew apart from itself, so its skills pierce as its strikes do.</summary>
    public override float GetModifyDealDamage(CombatEvent hit) => hit.Piercing(armorPenetrate, resistancePenetrate);

    public virtual void PlayCastSound(SoundManager sounds) => sounds.PlayGolemCast();

    RockGolem TakeRock(Vector3 place) => BulletSpawner.Take<RockGolem>(level < 2 ? BulletIdConstants.GOLEM_BULLET : BulletIdConstants.GOLEM_BULLET_LV_3, place);
}

/// <summary>A golem that throws nothing: it calls its strike down on its target, or up from the ground.</summary>
public abstract class GuardianTower : GolemTower
{
    public GuardianImpact impact = null!;

    protected override ReadOnlySpan<int> AttackSkills => [0, 1];

    public override void Strike(BaseUnit victim, float damage)
    {
        var strike = EffectSpawner.Take<GuardianImpact>(impact.id);
        strike.collider.radius = explodeRange;
        strike.SetPosition(victim.Position);
        strike.InitImpactNormal(damage, this);
    }

    public override void PlayCastSound(SoundManager sounds) => sounds.PlayGolemAbyssalCast();
}

/// <summary>A guardian whose skills are laid out as their clip begins, and go off at its event.</summary>
public abstract class EarthGuardianTower : GuardianTower
{
    public override void OnSkillEvent(int index) => GetTowerSkill(index)?.Trigger();

    protected override void StartSkill(int index)
    {
        GetTowerSkill(index)?.Utilize();
        base.StartSkill(index);
    }
}

/// <summary>Deep Guardian.</summary>
public class AbyssalGuardianTower : EarthGuardianTower;

/// <summary>Root Guardian.</summary>
public class TerrestrialGuardianTower : EarthGuardianTower;

/// <summary>Sky Guardian: it raises its halo once, when that is bought.</summary>
public class CelestialGuardianTower : GuardianTower
{
    const int Halo = 0, Sunstone = 1;

    protected override ReadOnlySpan<int> AttackSkills => [Sunstone];

    public override void PlayCastSound(SoundManager sounds) => sounds.PlayGolemCelestialCast();

    protected override void OnSkillUpgraded(int index)
    {
        if (index == Halo && GetSkillLevel(Halo) == 1)
            StartSkill(Halo);
        else
            base.OnSkillUpgraded(index);
    }
}
