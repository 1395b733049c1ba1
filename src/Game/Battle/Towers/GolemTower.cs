namespace Lampway;

/// <summary>A tower with a golem that throws rocks into crowds. It ignores flying enemies.</summary>
public class GolemTower : RangedTower
{
    /// <summary>How far from the point of impact the tower's attacks hurt.</summary>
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

    /// <summary>Shows the rock flying when the golem lets go of it. It does no damage yet.</summary>
    public void Toss(BaseUnit victim) => TakeRock(ShootPoint).Toss(this, victim);

    /// <summary>Attacks when the rock comes down. This may also call a meteor.</summary>
    public void Attack(BaseUnit victim, float damage)
    {
        Strike(victim, damage);
        Perks.TryMeteor(victim);
    }

    /// <summary>Hurts the enemies where the rock lands. The hits are credited to the tower itself.</summary>
    public virtual void Strike(BaseUnit victim, float damage) => TakeRock(victim.Position).Init(damage, this, victim, explodeRange);

    /// <summary>Lets the tower's own hits ignore armour and resistance. Other towers leave that to their crew, but a golem's hits are its tower's.</summary>
    public override float GetModifyDealDamage(CombatEvent hit) => hit.Piercing(armorPenetrate, resistancePenetrate);

    public virtual void PlayCastSound(SoundManager sounds) => sounds.PlayGolemCast();

    RockGolem TakeRock(Vector3 place) => BulletSpawner.Take<RockGolem>(level < 2 ? BulletIdConstants.GOLEM_BULLET : BulletIdConstants.GOLEM_BULLET_LV_3, place);
}

/// <summary>A golem that throws nothing: its attack comes down on the target, or up from the ground.</summary>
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

/// <summary>A guardian whose skills are set up when their clip begins, and take effect at its event.</summary>
public abstract class EarthGuardianTower : GuardianTower
{
    public override void OnSkillEvent(int index) => GetTowerSkill(index)?.Trigger();

    protected override void StartSkill(int index)
    {
        GetTowerSkill(index)?.Utilize();
        base.StartSkill(index);
    }
}

/// <summary>A tower called Deep Guardian in the game.</summary>
public class AbyssalGuardianTower : EarthGuardianTower;

/// <summary>A tower called Root Guardian in the game.</summary>
public class TerrestrialGuardianTower : EarthGuardianTower;

/// <summary>A tower called Sky Guardian in the game. Its first skill is an aura, which stays once it is bought. The second one replaces an attack.</summary>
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
