using static Lampway.EffectIdConstants;

namespace Lampway;

/// <summary>Last Rites: each ball that hits may mark its victim, or kill one that is already marked. A marked boss only takes extra damage.</summary>
public class DarkBishopTowerSkill0 : TowerSkill<DarkBishopTowerSkill0Data>
{
    public HeroSound audioSkill = new();

    Action<CombatEvent> Hit => field ??= HandleOnDealDamage;

    public override void OnUpgrade()
    {
        if (IsUnlockUpgrade())
            Tower.OnDealDamage += Hit;
    }

    public override void OnSell() => Tower.OnDealDamage -= Hit;

    void HandleOnDealDamage(CombatEvent hit)
    {
        if (hit.AttackType != AttackType.RANGED || hit.Target.IsDead || !RandomUtils.GetBool(data.rates[Level]) || hit.Damage <= 0)
            return;

        if (hit.Target.HasEffect(DarkBishopMark))
            Snuff(hit.Target, hit);
        else
            Mark(hit.Target);
        SoundManager.Instance.PlaySound(audioSkill.GetClip(-1));
    }

    void Mark(BaseUnit enemy)
    {
        var mark = EffectSpawner.Take<AntiHealingEffect>(DarkBishopMark);
        mark.SetData(data.times[Level], enemy.Position, enemy, size: 1, isFlip: false);
        mark.Init();
    }

    void Snuff(BaseUnit enemy, CombatEvent hit)
    {
        EffectSpawner.Take<BaseEffect>(DarkBishopMarkKill).Init(enemy.Position);
        enemy.RemoveEffect(DarkBishopMark);

        var (damage, type) = enemy.IsBoss ? (Tower.GetMaxDamage() * data.damagePercents[Level], hit.DamageType) : (Constants.DAMAGE_KILL_KO, DamageType.DIRECT);
        enemy.EventGetAttacked(damage, type, AttackType.OTHER, Tower, enemy);
    }
}

/// <summary>Curfew: hurts all enemies round the tower, and keeps survivors from using most skills for a while.</summary>
public class DarkBishopTowerSkill1 : TowerSkill<DarkBishopTowerSkill1Data>
{
    const float Radius = 4, SecondsToFall = 0.2f;

    Action<BaseUnit> Caught => field ??= HandleInRangeCollider;

    public override void Utilize()
    {
        StartCooldown();
        EffectSpawner.Take<BaseEffect>(DarkBishopSkill2).Init(Tower.Position);
        BulletSpawner.Take<CircleColliderBullet>(BulletIdConstants.CIRCLE_COLLIDER)
            .Init(Radius, SecondsToFall, Tower.Position, Caught, outRange: null, LayerConstants.ENEMY_ONLY, maxNumber: 0);
    }

    void HandleInRangeCollider(BaseUnit enemy)
    {
        // The tower may have been sold meanwhile, and built again without this skill.
        if (!IsUnlock)
            return;

        var damage = data.damages[Level] + data.resistancePercents[Level] * enemy.resistance;
        enemy.EventGetAttacked(damage, data.damageTypes[Level], AttackType.OTHER, Tower, enemy);
        if (!enemy.IsDead)
            EffectSpawner.Take<SilentEffect>(SILENT).Init(data.silent_times[Level], enemy);
    }
}
