using static Lampway.AnimationConstants;
using static Lampway.Enemy16Controller.PhaseEnemy16;

namespace Lampway;

/// <summary>With a clip in each of Ossla's two shapes.</summary>
public abstract class Enemy16Skill<T>(string onBear, string inSkin, string strike, int sound) : ClipSkillEnemy<T>(strike, sound) where T : SkillAllLevelData
{
    protected override string Clip => ((Enemy16Controller)enemy).currPhase == Phase1 ? onBear : inSkin;
}

/// <summary>Ossla: makes the enemies around her proof against physical damage. That ends with her.</summary>
public class Enemy16Skill0() : Enemy16Skill<Enemy16SkillData0>("phase_1/pet_skill_1", "phase_2/skill_1", strike: SKILL1_NAME, sound: 0)
{
    const float Radius = 1.5f, Armor = 1_000_000;

    readonly List<EffectHandle> _shields = [];

    Action<BaseUnit> OnFound => field ??= Shield;

    public override void Created() => enemy.OnGetKilled += _ => TakeBack();

    public override void Deactivated()
    {
        base.Deactivated();
        TakeBack();
    }

    protected override void Strike()
    {
        _shields.Clear();
        FindFriends(enemy.Position, Radius, OnFound);
    }

    void Shield(BaseUnit friend)
    {
        if (friend == enemy || enemy.health <= 0 || !enemy.IsActive)
            return;

        var shield = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.ENEMY_16_SHEILD);
        shield.SetAffectData(Armor, isPercent: false, enemy, friend, EFFECT_TYPE.ARMOR, StatType.ARMOR, isIncrease: true, data.duration[Level]).Init();
        _shields.Add(shield.Handle);
    }

    void TakeBack()
    {
        foreach (var shield in _shields)
            shield.End();
        _shields.Clear();
    }
}

/// <summary>
/// Ossla: red circles close on a few heroes and soldiers, heroes first. Claws come down there and strike each who hasn't left his own by then, and with every hero whom they find she regains health and runs for a while.
/// </summary>
public class Enemy16Skill1() : Enemy16Skill<Enemy16SkillData1>("phase_1/pet_skill_2", "phase_2/skill_2", strike: "skill_2_warning", sound: 1)
{
    const int NumberBall = 5;

    const float CastSeconds = 1.9f;

    /// <summary>From the crack of her whip until the claws are down: long enough to lead out two or three heroes, one after the other. Only before it a stun prevents them.</summary>
    const float SecondsToLand = 2.8f;

    /// <summary>Sees whom she can mark.</summary>
    public RangeUnit rangeDetect = null!;

    readonly List<(UnitRef Victim, Vector3 Place)> _marks = [];

    Action OnCrack => field ??= LetFall;
    Action<BaseUnit> OnStruck => field ??= Feed;

    public override void PlaySkill()
    {
        ChooseTargets();
        if (_marks.Count == 0)
        {
            StartCooldown();
            enemy.PlayIdleAnim();
            return;
        }

        base.PlaySkill();
        foreach (var (_, place) in _marks)
            Warn(place, BulletEnemy16Skill2.Radius, SecondsToLand);
    }

    public override float GetDurationSkill() => CastSeconds;

    protected override void Strike()
    {
        foreach (var (_, place) in _marks)
            EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_16_WARNING).Init(place);
        InvokeProxy.Iinvoke.Invoke(this, OnCrack, SecondsToLand - BulletEnemy16Skill2.SecondsToFall);
    }

    void ChooseTargets()
    {
        _marks.Clear();
        foreach (var unit in rangeDetect.listUnitDetect)
        {
            if (unit is BaseHero { isDead: false })
                _marks.Add((new(unit), unit.Position));
        }
        foreach (var unit in rangeDetect.listUnitDetect)
        {
            if (unit is Soldier { isDead: false } && _marks.Count < NumberBall)
                _marks.Add((new(unit), unit.Position));
        }
    }

    void LetFall()
    {
        foreach (var (victim, place) in _marks)
        {
            var claws = BulletSpawner.Take<BulletEnemy16Skill2>(BulletIdConstants.ENEMY_16_BULLET_SKILL);
            claws.SetWound(data.damagePerSecond[Level], data.timeBleed[Level], OnStruck);
            claws.Init(data.damage[Level], enemy, victim.Unit, place);
        }
    }

    void Feed(BaseUnit victim)
    {
        if (FeedOn(victim, data.healed[Level], data.meals[Level]))
            AffectStatEffect.Unseen().SetAffectData(data.haste[Level] * enemy.maxMoveSpeed, isPercent: false, enemy, enemy,
                EFFECT_TYPE.MOVE_SPEED, StatType.MOVE_SPEED, isIncrease: true, data.timeHaste[Level]).Init();
    }
}

/// <summary>Ossla: loses her bear with the first hit below a share of her health. It is never cast.</summary>
public class Enemy16ChangePhaseTrigger : BaseSkillEnemy<Enemy16SkillData2>
{
    public override void Created()
    {
        skillType = SKILL_TYPE.PASSIVE;
        enemy.OnTakeDamage += OnChangingHealth;
    }

    public bool IsMatchBuffCondition() => enemy.health > 0 && enemy.health / enemy.maxHealth < data.healthPercent[Level];

    /// <summary>She is told of a hit just before it hurts her.</summary>
    void OnChangingHealth(CombatEvent hit)
    {
        if (enemy is Enemy16Controller { currPhase: Phase1, isDead: false } ossla && IsMatchBuffCondition())
            ossla.ChangePhase();
    }
}

public class Enemy16SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn duration = new("time");   // seconds
}

public class Enemy16SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn healed = new("ratio");                    // of her health, with each hero who is struck
    public readonly CountColumn meals = new("max_value");                   // after so many heroes the bear is full
    public readonly PercentColumn haste = new("ratio1");                    // by which she walks faster after each of them
    public readonly NumberColumn timeHaste = new("time1");                  // seconds
    public readonly NumberColumn damagePerSecond = new("value_per_time");   // of the wound, if it leaves one
    public readonly NumberColumn timeBleed = new("time");                   // seconds
}

public class Enemy16SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // of her health, below which she changes
}
