namespace Lampway;

/// <summary>A tower with a golem, whose attacks hurt all enemies near the target. It never aims at flying ones.</summary>
public class GolemTower : RangedTower
{
    /// <summary>The radius in which an ordinary attack hurts enemies, in world units.</summary>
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

    /// <summary>Shows a rock that flies from the golem to the victim. It does no damage; <see cref="Strike"/> does.</summary>
    public void Toss(BaseUnit victim) => TakeRock(ShootPoint).Toss(this, victim);

    /// <summary>Strikes where the victim stands. If the player has the perk for it, this may also bring down a meteor.</summary>
    public void Attack(BaseUnit victim, float damage)
    {
        Strike(victim, damage);
        Perks.TryMeteor(victim);
    }

    /// <summary>Hurts the enemies round the place where the victim stands. The hits are credited to the tower itself, not to its golem.</summary>
    public virtual void Strike(BaseUnit victim, float damage) => TakeRock(victim.Position).Init(damage, this, victim, explodeRange);

    /// <summary>Returns the damage of a hit credited to the tower itself, raised so that a share of armour or resistance won't reduce it.</summary>
    public override float GetModifyDealDamage(CombatEvent hit) => hit.Piercing(armorPenetrate, resistancePenetrate);

    public virtual void PlayCastSound(SoundManager sounds) => sounds.PlayGolemCast();

    RockGolem TakeRock(Vector3 place) => BulletSpawner.Take<RockGolem>(level < 2 ? BulletIdConstants.GOLEM_BULLET : BulletIdConstants.GOLEM_BULLET_LV_3, place);
}

/// <summary>A specialised golem tower. Its ordinary attack comes down from the sky or up from the ground, instead of being thrown.</summary>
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

/// <summary>A guardian whose skills are set up when their clip begins, and take effect at the clip's event.</summary>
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

/// <summary>A tower called Sky Guardian in the game. Its first skill is a lasting aura, the second one replaces an attack.</summary>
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
