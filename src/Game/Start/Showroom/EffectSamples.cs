/*
 * Turns an effect id into a running effect, with numbers chosen here instead of by a battle. Put
 * takes the effect from EffectSpawner and splits by type: a DynamicEffect is offered to
 * StartsItself and, if that declines, goes through SetUp and then Init, while another effect goes
 * to Show, which finds its place with PlaceOf and starts it. StatOf is the table for stat effects,
 * read both when one is set up and when KindOf names its kind. Apart from the list of ids, nothing
 * is kept between calls, so the caller holds the returned effects and hands them to Nudge.
 */
using static Lampway.EffectIdConstants;

namespace Lampway;

/// <summary>Starts any effect, from a stun to an explosion's picture, with made-up numbers. For the gallery, speed measurements and tests.</summary>
public static class EffectSamples
{
    /// <summary>The ids of all effects: those that change a unit, like a stun, and those that are only seen, like an explosion.</summary>
    public static ImmutableArray<int> Ids { get; } = [.. typeof(EffectIdConstants).GetFields().Select(id => (int)id.GetRawConstantValue()!).Order()];

    /// <summary>True if the effect is too large to be shown five times side by side.</summary>
    public static bool IsWide(int id) => id is FINAL_WAVE or BOSS_NOTICE or BOSS_ENTERS or BOSS_FALL or DIALOG or MelaenaSkillActive or EffectIdConstants.MelaenaSkillActiveImpact or DarkBishopSkill2
        or GOLEM_BRANCH_0_Skill0_IMPACT or GOLEM_BRANCH_0_Skill1_IMPACT or ENEMY_15_SKILL_IMPACT or ENEMY_17_DRAGON_SKILL_2_IMPACT
        or GOLEM_BRANCH_0_IMPACT or GOLEM_BRANCH_1_IMPACT or GOLEM_BRANCH_2_IMPACT or METEOR_IMPACT or GOLEM_BRANCH_1_Skill1_IMPACT or BLACKWOOD_WARDEN_IMPACT_SKILL0
        or ENEMY_11_RING or ENEMY_14_SKILL_IMPACT or ENEMY_23_SKILL_IMPACT or ENEMY_25_SKILL_IMPACT or THREAT_MARK or LIGHTS_OUT_MARK or LIGHTS_OUT
        or FROZEN_FLOWER or SPREAD or TOLL_SLAM or SNUFFER_SWEEP or ICE_HAIL or AVALANCHE or STEWARDS_STOMP or ENEMY_27_MAGIC_AREA or ENEMY_27_LIFE_STEAL or ENEMY_27_BLAST
        or LuciusExplode or LuciusExplodeNorthWarden or LuciusExplodeDragonSlayer or LuciusExplodeOrderOfLight or LAMPS_LIT
        or DaenaActiveExplode or DaenaActiveExplodeNorthWarden or DaenaActiveExplodeDragonSlayer or DaenaActiveExplodeHalloween
        or AldrychWard or AldrychWardDragonSlayer or AldrychWardOrderOfLight
        or GALE_STAMPEDE or GRALDUR_STOMP or GRALDUR_STOMP_GUARD or GRALDUR_STOMP_WINTER
        or ZIZEZ_CUT or ZIZEZ_CUT_HALLOWEEN or ZIZEZ_ENTRANCE or ZIZEZ_ENTRANCE_HALLOWEEN or ZIZEZ_SPIN
        or MELAENA_CALL or MELAENA_WAVE
        or LYDIA_THUNDER or LOAF_BURST or LOAF_BURST_DARKFIRE or LOAF_BURST_SEGOKU;

    /// <summary>Returns the kind of an effect. A stat effect has none before it is set up, so its kind comes from <see cref="StatOf"/>.</summary>
    public static EFFECT_TYPE KindOf(DynamicEffect effect) => effect is AffectStatEffect ? StatOf(effect.id).Kind : effect.myType;

    /// <summary>Starts an effect on a unit, with made-up numbers.</summary>
    /// <param name="source">The unit that causes the effect.</param>
    /// <param name="strength">Multiplies many of the made-up numbers if the effect changes the unit.</param>
    public static BaseEffect Put(int id, BaseUnit target, BaseUnit source, float seconds, float strength = 1)
    {
        var effect = EffectSpawner.Take<BaseEffect>(id);
        // The type decides the path, not the id. Strength ends here for effects that are only
        // seen: Show doesn't get it and uses fixed numbers.
        if (effect is not DynamicEffect status)
        {
            Show(effect, target, source, seconds);
            return effect;
        }

        // Comes before both ways of starting, because several cases in SetUp, such as the bonus
        // damage ones, pass no duration or target of their own and have just what is set here.
        status.SetData(seconds, target.Position, target, size: 1, isFlip: false);
        // Exactly one start per effect: if StartsItself returns true, the effect's own Init with
        // arguments has run, and a second Init must not follow.
        if (!StartsItself(status, target, source, seconds, strength))
        {
            SetUp(status, target, source, seconds, strength);
            // Last, so that Init finds the numbers from SetUp already in place.
            status.Init();
        }
        return status;
    }

    /// <summary>
    /// Starts an aura around its owner. Its bonuses grow with the priority: 1 gives 0.1 for both
    /// attack and attack speed, 3 gives 0.3. It comes from AuraSpawner, so ending the effects of
    /// EffectSpawner doesn't end it; the gallery pushes back the working auras separately.
    /// </summary>
    public static BaseAura PutHalo(BaseUnit owner, float range, int priority)
    {
        var halo = AuraSpawner.Take<CelestialGuardianAura>(0);
        halo.Node.WorldPosition = owner.Position;
        halo.Init(owner, range, priority, atkBonus: 0.1f * priority, atkSpdBonus: 0.1f * priority);
        return halo;
    }

    /// <summary>Raises a mark's count by one, if it can still rise. Does nothing to other effects.</summary>
    public static void Nudge(BaseEffect effect)
    {
        // IsRunning matters because callers may keep an effect after its time. The gallery waits
        // 1, 1, 1, 1 and 0.6 seconds for a status of 4 seconds and nudges after each wait, so the
        // fifth nudge comes at 4.6 seconds.
        if (effect is BurstingMark { IsRunning: true } mark)
            mark.Stack();
        else if (effect is StackMarkEffect { IsRunning: true, IsMaxStack: false } counter)
            counter.SetIncreaseStack();
    }

    /// <summary>
    /// Handles the effects whose own Init takes the numbers as arguments. Returns false, with the
    /// effect untouched, for other types, which tells Put to use SetUp and the Init without
    /// arguments. A new effect of this sort belongs here, not in SetUp.
    /// </summary>
    static bool StartsItself(DynamicEffect effect, BaseUnit target, BaseUnit source, float seconds, float strength)
    {
        switch (effect)
        {
            case SoulBindEffect it: it.Init(target.Position + new Vector3(-0.8f, -0.15f, 0), target); break;
            case BerserkEffect it: it.Init(target, 0.3f * strength, 0.5f * strength, 0.2f * strength, seconds); break;
            case WeakenEffect it: it.Init(target, 0.3f * strength, seconds); break;
            case ArmorUpEffect it: it.Init(target, seconds, 20 * strength, 10 * strength); break;
            case AldrychMark it: it.InitMark(source, target, 4 * strength, seconds); break;
            case ArmorReduceEffect it: it.Init(target, 5 * strength, maxStack: 3, seconds); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Gives an effect its numbers but doesn't start it; Put calls Init afterwards. A type without
    /// a case is left with what Put's SetData gave it. The first matching case wins, so a case for
    /// a base class must stand below those for its subclasses.
    /// </summary>
    static void SetUp(DynamicEffect effect, BaseUnit target, BaseUnit source, float seconds, float strength)
    {
        var place = target.Position;
        // The two basic amounts: points for flat values, share for fractions. Strength 1 gives 5
        // and 0.3, strength 2 gives 10 and 0.6.
        var points = 5 * strength;
        var share = 0.3f * strength;
        // Of the poison effects, just the id POISON also slows, and not on a target whose
        // maxMoveSpeed is 0. With strength 1 a walking unit gets 0.3, a standing one 0.
        var numbing = effect.id == POISON && target.maxMoveSpeed > 0 ? share : 0;
        switch (effect)
        {
            case RopeEffect it: it.SetData(seconds, place, isFlip: false, target, source, size: 1, onHide: null); break;
            case TerrestrialGuardianSkill1Root it: it.InitRootEffect(points, 0.1f, seconds, target, source); break;
            // The source is passed as null if it isn't a hero, for example when a boss is the
            // source.
            case TauntEffect it: it.SetDataTaunt(seconds, timeMove: 0.3f, place, target, source as BaseHero); break;
            // Takes its amount out of 100, unlike the cases that take the share itself: strength 1
            // gives 30, not 0.3.
            case SlowEffect it: it.SetSlowData(100 * share, seconds, target); break;
            case AffectStatEffect it: SetUpStat(it, target, source, seconds, share); break;
            case Limelight it: it.SetData(share, points, target, seconds); break;
            case LuciusSkill3Buff it: it.SetAffectData(points, 2 * points, 2 * points, target, seconds); break;
            // This SetData has no argument for the duration, so liveTime is set next to it.
            case AzarishTaleEffect it: it.SetData(points, points, target); it.liveTime = seconds; break;
            case BonusAtkEffect it: it.SetData(share, seconds, target); break;
            case BuffDamageZanniaSkill1 it: it.SetAttackDamageChange(points, seconds, target); break;
            case BuffZanniaSkill2 it: it.SetData(points, share, seconds, target); break;
            case ReduceResistanceEffect it: it.SetResistanceChange(3 * points, seconds, target); break;
            case TakeDamageEffect it: it.SetAttackDamageChange(share, seconds, target); break;
            case GolemIncreaseStackAttackSpeedEffect it: it.SetGolemIncreaseStackAttackSpeed(1, share, seconds, place, target, size: 1, isFlip: false); break;
            case PoisonEffect it: it.SetPoisonData(seconds, place, target, size: 1, points, source, numbing, numbing); break;
            case BurningEffect it: it.SetData(seconds, place, source, target, size: 1, points, interval: 1, DamageType.DIRECT); break;
            case BleedEffect it: it.SetData(seconds, place, source, target, size: 1, points, share); break;
            case HealingEffect it: it.SetHealingData(target, points, seconds, ward: null); break;
            case Enemy27LifeSteal it: it.SetHealingData(target, source, points, seconds, interval: 1, posBlood: null); break;
            case FireArmorEffect it: it.SetFireArmorData(0.02f * strength, timeBurn: 2, seconds, target); break;
            case DamageBonusEachAttacksEffect it: it.SetBonusDamage(points, DamageType.DIRECT); break;
            case DamageBonusPerMaxHpEachAttacksEffect it: it.SetBonusDamage(0.02f * strength, DamageType.DIRECT); break;
            // Scales with the target: with strength 1, a unit with 500 maximum health gets 100
            // shield points.
            case ShieldPointsEffect it: it.SetSheild(0.2f * strength * target.maxHealth, seconds, target); break;
            case WarriorMarkEffect it: it.SetData(target, source, share, seconds, maxStackCount: 3); break;
            case MelaenaMarkEffect it: it.SetData(target, source, points, 0.02f, seconds, maxStackCount: 4); break;
            case MagicMarkEffect it: it.SetData(points, 1, seconds, 1, DamageType.MAGIC, AttackType.AOE, source, target); break;
            case StackMarkEffect it: it.SetStackMarkData(0, 3, onIncreaseStack: null); break;
            case AboutUnderDynamicEffect it: it.SetEffectSize(); break;
            case CelestialGuardianAuraInstance it:
                it.atkBonus = share;
                it.atkSpdBonus = share;
                break;
        }
    }

    /// <summary>
    /// One class serves many ids, so the id picks the stat, the kind and the direction. The share
    /// stays positive even for a reduction; isIncrease alone carries the direction.
    /// </summary>
    static void SetUpStat(AffectStatEffect effect, BaseUnit target, BaseUnit source, float seconds, float share)
    {
        var (stat, kind, isIncrease) = StatOf(effect.id);
        effect.SetAffectData(share, isPercent: true, source, target, kind, stat, isIncrease, seconds);
    }

    /// <summary>
    /// Ids without a row count as a rise in attack speed, so a new stat effect that changes
    /// something else needs a row here. A row affects both the effect that SetUpStat applies and
    /// the kind that the gallery prints.
    /// </summary>
    static (StatType Stat, EFFECT_TYPE Kind, bool IsIncrease) StatOf(int id) => id switch
    {
        AFFECT_STAT_NONE_EFFECT => (StatType.MOVE_SPEED, EFFECT_TYPE.MOVE_SPEED, false),
        SILVAN_HUNTER_TRAP_BROKEN_RESISTANCE_EFFECT => (StatType.RESISTANCE, EFFECT_TYPE.REDUCE_RESISTANCE, false),
        SOFT_SPOT => (StatType.ARMOR, EFFECT_TYPE.ARMOR, false),
        ENEMY_16_SHEILD => (StatType.ARMOR, EFFECT_TYPE.ARMOR, true),
        GALE_SKILL_ATTACK or GALE_SKILL_BONUS_ATTACK or MURDER_EFFECT or BUFF_DAMAGE_AURA_EFFECT or SOL_DAMAGE => (StatType.DAMAGE, EFFECT_TYPE.ATTACK_DAMAGE, true),
        SILVER_KNIGHT_RAGE_LIFESTEAL_EFFECt => (StatType.LIFE_STEAL, EFFECT_TYPE.LIFE_STEAL, true),
        SOL_RANGE => (StatType.ATTACK_RANGE, EFFECT_TYPE.SOL_RANGE, true),
        _ => (StatType.ATTACK_SPEED, EFFECT_TYPE.ATTACK_SPEED, true),
    };

    /// <summary>
    /// Places and starts an effect that is only seen. Cases that end with return have started the
    /// effect with their own call and skip the plain Init below; cases that end with break only add
    /// data and still need it. Types without a case go straight to Init.
    /// </summary>
    static void Show(BaseEffect effect, BaseUnit target, BaseUnit source, float seconds)
    {
        var place = PlaceOf(effect.id, target);
        effect.SetData(seconds, place, isFlip: false, size: 1);
        switch (effect)
        {
            case TextEffect it: it.Init(RandomUtils.RandomEnumValue<TextEffect.TEXT_TYPE>()); return;
            case DialogEffect it: it.Init(LocalizeUtils.GetText("gallery/sample_title")); return;
            case SelectUnitEffect it: it.Init(); it.Show(target); return;
            case BossNotice it: it.Init(ConfigStatics.listBossEnemyId[0]); return;
            case FlyAwayEffect it: it.Init(direction: 1, target); return;
            case ThreatMark it: it.Init(place, radius: 1, seconds); return;
            case ImpactSkill0BlackwoodWardens it: it.SetDataImpact(seconds, source, damage: 10, rootingTime: 1, hpConvertPer: 0.1f); return;
            case Enemy17DragonSkill1Impact it: it.InitImpact(source, interval: 1, burnDamage: 5, seconds); return;
            case Enemy17DragonSkill2Impact it: it.InitImpact(source, damage: 10); return;
            case MagicExplodeEffect it: it.SetData(place, target.EffectPoint); break;
            case MelaenaSkillActiveEffect it: it.SetEffectData(20, timeStun: 1, stackMark: 4, timeMark: 2, dmgPhysic: 10, maxHpConvert: 0.02f, seconds, place, source); break;
            case SkinImpactEffect it: it.SetSkinEffect(0); break;
            // For a target that isn't an enemy, this case doesn't match and the plain Init below
            // starts the effect.
            case StolenFlame it when target is BaseEnemy thief: it.Init(place + new Vector3(-1, 1.5f, 0), thief); return;
        }
        effect.Init();
    }

    /// <summary>
    /// Chooses where an effect appears: the centre of the world for the two announcements,
    /// otherwise a point on or near the unit. Ids that aren't listed use the unit's position. With
    /// the offset in the second row, a unit at (2, 1, 0) gives (2.6, 0.8, -0.05).
    /// </summary>
    static Vector3 PlaceOf(int id, BaseUnit unit) => id switch
    {
        FINAL_WAVE or BOSS_NOTICE => Vector3.Zero,
        INVALID_ID or VALID_ID or FLAG_ID_2 => unit.Position + new Vector3(0.6f, -0.2f, -0.05f),
        DEAD_VOICE_EFFECT or DIALOG or HURRAH => unit.EffectHeadPoint,
        DEAL_DAMAGE or GEM or DISAPPEAR_EFFECT or MAGE_STACK_MARK_EXPLODE_EFFECT or EXPLODE_PURPLE or MAGE_BALL_IMPACT or MYSTIC_BALL_IMPACT or DRUID_BALL_IMPACT
            or DarkBishopImpack or ENEMY_12_IMPACT or ENEMY_16_BULLET_IMPACT or ENEMY_21_IMPACT or ENEMY_22_IMPACT or ENEMY_27_BULLET_IMPACT
            or ZIZEZ_SKILL_3_IMPACT or ZIZEZ_SKILL_3_IMPACT_HALLOWEEN or ZIZEZ_TIP or ZIZEZ_PURSE or FLY_AWAY or ALDRYCH_HIT or BLACK_SEAL_BLAST
            or ELDUIN_ANSWER or ELDUIN_MUZZLE_FLASH or WYRM_SPADE_HIT or DAWN_SPADE_HIT => unit.EffectPoint,
        _ => unit.Position,
    };
}
