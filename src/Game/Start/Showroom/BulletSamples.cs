namespace Lampway;

/// <summary>Launches any shot or area, with made-up numbers. For the gallery and tests.</summary>
public static class BulletSamples
{
    const float Damage = 10, FlightSeconds = 0.5f, Radius = 1, Seconds = 2;

    /// <param name="enemies">The first one is the target.</param>
    /// <param name="friend">Gets buffs and healing.</param>
    /// <returns>The shot. If its kind isn't handled here, it only lies at the enemy's feet for a while.</returns>
    public static BaseBullet Launch(int id, Vector3 from, BaseUnit shooter, List<BaseEnemy> enemies, BaseUnit friend)
    {
        var bullet = BulletSpawner.Take<BaseBullet>(id, from);
        var target = enemies[0];
        var place = target.Position;
        var landing = target.GetFuturePosition(FlightSeconds);
        var home = friend.Position;
        switch (bullet)
        {
            case BlackwoodWardensBulletSkill0 it: it.InitBulletSkill(durationImpact: 1, Damage, hpConvertPer: 0, rootingDuration: 1, FlightSeconds, shooter, target); break;
            case ArrowSkillEnemy30 it: it.Init(Damage, DamageType.PHYSICS, FlightSeconds, shooter, target, new(0, Seconds, DamagePerSecond: 0, ReduceAttackSpeed: 0.1f)); break;
            case LastingArrow it: it.Init(Damage, FlightSeconds, shooter, target, Seconds, damagePerSecond: 0); break;
            case Arrow it: it.Init(Damage, FlightSeconds, shooter, target, onFlyFinish: null, timeDelayPush: 1); break;
            case MagicBall it: it.Init(Damage, shooter, target, onFlyFinish: null, timeDelay: 0); break;
            case BulletEnemy16Skill2 it: it.Init(Damage, shooter, target, place); break;
            case BallBullet it: it.Init(Damage, speed: 7, DamageType.MAGIC, from, shooter, target, onFlyFinish: null); break;
            case FlyToTargetBullet it: it.Init(speed: 5, from, target, onFlyFinish: null); break;
            case FlyToPoistionBullet it: it.Init(from, place, onFlyFinish: null, showTrailMarkMagic: true, timeDelay: 0); break;

            case FallFreeBullet it: it.Init(from, place, sprite: null, speed: 7, onFlyComplete: null, onCollision: null, timeDelayPush: 0, isHideSpriteWhenFinish: false); break;
            case RangedLifeSteal it: it.Node.WorldPosition = target.EffectPoint; it.Init(Damage, side: 1, shooter, friend.EffectPoint); break;
            case BulletSkillWizard it: it.SetData(Damage, shooter, target, chain: default); break;
            case BulletSkill0Enemy21 it: it.Node.WorldPosition = place; it.Init(Damage, FlightSeconds, shooter, Radius); break;
            case LightningBoltBullet it: it.Init(Damage, DamageType.MAGIC, shooter, target, from, time: 0.3f); break;
            case BulletEnemy17Dragon it: it.Init(Damage, shooter, place); break;
            case FireBall it: it.Init(Damage, FlightSeconds, shooter, target, showTrailMarkMagic: true); break;
            case BigFireBall it: it.Init(Damage, Radius, Seconds, slowAmount: 30, burnDamage: 2, FlightSeconds, shooter, landing); break;
            case AncientOfFireMeteor it: it.Init(Damage, place, shooter, target, onFlyFinish: null, showTrailMarkMagic: true); break;
            case DozazodSpearSkillBullet it: it.Init(Damage, DamageType.PHYSICS, target.GetEffectPointFuturePosition(FlightSeconds), speed: 10, shooter, target, onFlyFinish: null); break;

            case MysticSkill0Ball it: it.Init(Damage, FlightSeconds, shooter, target); break;
            case GrandoDruidBallBullet it: it.Init(FlightSeconds, from, target.GetFuturePosition(1 + FlightSeconds), dataCallback: null, onFlyFinish: null); break;
            case LightBall it: it.Init(Damage, side: 1, shooter, target, showTrailMarkMagic: true); break;
            case Meteor it: it.Init(landing, new(0, 10, 0), Damage, damageBonusResistancePercent: 0, Radius, LayerConstants.ENEMY_ONLY); break;

            case RockGolem it:
                BulletSpawner.Take<RockGolem>(it.id, from).Toss(shooter, target);
                it.Node.WorldPosition = place;
                it.Init(Damage, shooter, target, Radius);
                break;
            case BulletEnemy14 it: it.Init(Damage, shooter, target, FlightSeconds); break;
            case BulletSkillEnemy14 it: it.Init(Damage, ratioDamageBurn: 0, burnDuration: 1, shooter, target, FlightSeconds); break;
            case BulletSkillEnemy15 it: it.Init(Damage, slowPercent: 30, Seconds, shooter, place); break;
            case BulletSkillEnemy23 it: it.Init(new(Damage, Interval: 1, Seconds, SlowPercent: 0, SlowSeconds: 0), shooter, place); break;
            case RockThrow it: it.Init(Damage, Radius, FlightSeconds, shooter, target); break;
            case EggSpiderBullet it: it.Init(FlightSeconds, from, place, onComplete: null); break;
            case ExplodeArrow it: it.Init(Damage, Radius, FlightSeconds, shooter, target, onDealDamage: null); break;
            case CelestialGuardianSkill1Bullet it: it.Init(Damage, percentConvert: 0, FlightSeconds, shooter, target, onExplodingCallback: null); break;
            case BigMagicBall it: it.Init(FlightSeconds, from, landing, Damage, Radius, DamageType.MAGIC); break;
            case ParabolBallBullet it: it.Init(FlightSeconds, liveTime: 1, from, landing, dataCallback: null, onFlyFinish: null, LayerConstants.ENEMY_ONLY); break;
            case BulletSkillActiveElduin it: it.Init(Damage, place, shooter, distance: 2, onEnemyDie: null); break;
            case BulletSkill2Elduin it: it.Init(Damage, ratioConvertArmor: 0, place, shooter); break;
            case BakedBullet it: it.Init(landing, shooter, onHot: null); break;
            case BulletSkill3Azarish it: it.Init(Damage, FlightSeconds, shooter, target, onFlyFinish: null, timeDelayPush: 0.1f); break;
            case AzarishFire it: it.Init(shooter, skinId: 0, Radius, Seconds, Damage, interval: 0.5f, new(Share: 0.01f, Seconds)); break;
            case BurningSlashBullet it: it.SetData(Damage, DamageType.MAGIC, size: 1, minRegion: 3, isBuff: true, place, shooter.Position, shooter, onDetechEnemy: null); break;

            case BumerangBullet it:
                it.Init(Radius / 2, Seconds, shooter.Position, inRange: null, outRange: null, LayerConstants.ENEMY_ONLY, maxNumber: 0);
                it.InitAnimation(place, shooter.Node, Seconds, rotateSpeed: 720);
                break;
            case CircleColliderBullet it: it.Init(Radius, Seconds, place, inRange: null, outRange: null, LayerConstants.ENEMY_ONLY, maxNumber: 0); break;
            case DamageCircle it:
                it.Init(Damage, Radius, DamageType.MAGIC, AttackType.AOE, place, shooter, target, callback: null, timeDelay: 0,
                    canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
                it.InitExplodeEffect(effectTime: 1, Radius, target);
                break;
            case DamageBox it:
                it.Init(Damage, width: 2, height: 1, DamageType.MAGIC, AttackType.AOE, place, shooter, target, callback: null, timeDelay: 0,
                    canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
                break;
            case HpTakenCircleBullet it:
                it.SetData(damage: 0, shooter, target, DamageType.MAGIC, AttackType.AOE);
                it.Init(place, hpPercent: 0.1f, onTakeDamage: null, timeDelay: 0);
                break;
            case DamageFanShape it: it.SetData(Damage, Radius, DamageType.MAGIC, AttackType.AOE, angle: 90, Vector3.UnitX, place, timeDelay: 0.1f, shooter); break;
            case ShockWave it: it.Node.WorldPosition = place; it.Init(Damage, shooter); break;
            case IceAge it: it.Node.WorldPosition = place; it.Init(Damage, timeFreeze: 1, Radius); break;
            case DozazodSkill0Bullet it: it.Init(Damage, Radius / 2, DamageType.MAGIC, slowPercent: 0.3f, Seconds, landing, shooter, onDeathUnit: null); break;
            case StunCircle it: it.Init(Radius, Seconds, place, shooter, target, timeDelay: 0.1f); break;

            case AarendelSkill0Bullet it: it.Init(8 * Damage, Radius, DamageType.MAGIC, slowPercent: 0.3f, Seconds, timeDelay: 0.2f, place, shooter, null); break;
            case LandMineBullet it: it.SetData(target.GetFuturePosition(Seconds + 1), Radius, range: 0.3f, Damage, DamageType.PHYSICS, time: 1, 0, 0); break;
            case SpaceHole it: it.Node.WorldPosition = target.GetFuturePosition(1); it.Init(Seconds); break;
            case HealingWard it: it.Node.WorldPosition = home; it.Init(Radius, Seconds, immortalTime: 1); break;
            case BuffDamage it: it.Node.WorldPosition = home; it.Init(Radius, damagePercent: 0.3f, speedPercent: 0.3f, Seconds); break;
            case CircleBuff it: it.Init(Seconds, Radius, armorBuff: 10, resistanceBuff: 5, LayerConstants.ALLY_ONLY, home, onComplete: null); break;
            case RemoveDebuff it: it.Init(Seconds, Radius, LayerConstants.ALLY_ONLY, home); break;

            case Trap it: it.Init(target.GetFuturePosition(1), effectDuration: 1, brokenResistance: 0.2f, onActive: null); break;
            case ArcaneDruidSkill0Bullet it: it.Init(place, shooter, onExplodingCallback: null); break;

            case Jupiter it: it.Init(place, number: 8, Damage, damageBonusPerKill: 0, DamageType.MAGIC, killPercent: 0); break;
            case FrostNova it: it.Init(Seconds, slowStun: 1, slowPercent: 40, frozenTime: 1, damagePerSec: 1, damageBonusStuningPercent: 0); break;
            case SolWard it: it.Node.WorldPosition = shooter.Position; it.Init(Radius, Seconds, damagePercent: 0.3f, attackSpeedPercent: 0.3f, bonusRange: 0); break;
            case NixPowerBullet it: it.Init(Radius, liveTime: 4, Damage, number: 2, doubleDamagePercent: 0, reduceDamagePercent: 0, reduceDamageTime: 0); break;

            case HarpyStone it: it.Node.WorldPosition = place; it.Init(Damage, Radius, DamageType.PHYSICS, onFlyFinish: null); CallLater(it, it.StopMotion); break;
            case DragonFire it: it.Init(Damage, from, place); CallLater(it, it.Stop); break;
            case TentacleBossEloraBullet it: it.Init(Seconds, place); break;

            case Frighten it: it.Node.WorldPosition = target.GetFuturePosition(Seconds); it.SetData(enemies, timeDelay: 0.3f, Seconds); break;
            case ReduceAmorResistance it: it.SetData(armorRedure: 10, resistanceRedure: 5, enemies, Seconds, timeDelay: 0.3f); break;
            case InvokeMethodBullet it: it.Init(timeCallback: 0.5f, time: 1, onCallback: null, place, isFlip: false); break;

            default:
                bullet.Node.WorldPosition = place;
                bullet.PushBulletToPool(Seconds);
                break;
        }
        return bullet;
    }

    /// <summary>Ends a shot after some time. For shots that otherwise last until their shooter ends them.</summary>
    static void CallLater(BaseBullet bullet, Action end) => InvokeProxy.Iinvoke.Invoke(bullet, end, Seconds);
}
