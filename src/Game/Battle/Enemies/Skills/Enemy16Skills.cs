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
/// Ossla: marks a few heroes and soldiers, heroes first, and a moment later claws fall on them wherever they are by then. Only a stun before they are marked prevents it.
/// </summary>
public class Enemy16Skill1() : Enemy16Skill<Enemy16SkillData1>("phase_1/pet_skill_2", "phase_2/skill_2", strike: "skill_2_warning", sound: 1)
{
    const int NumberBall = 5;

    const float CastSeconds = 1.9f;

    /// <summary>From the marks on: a slow may delay those. They come late in her cast, so that whoever hears it begin has time to stun her.</summary>
    const float SecondsToStrike = .4f;

    /// <summary>From a mark to where its claws come from.</summary>
    static readonly Vector3 Above = new(2, 10, 0);

    /// <summary>Sees whom she can mark.</summary>
    public RangeUnit rangeDetect = null!;

    readonly List<UnitRef> _targets = [];
    readonly List<(UnitRef Victim, Vector3 Place)> _marks = [];

    Action OnCrack => field ??= LetFall;

    public override void PlaySkill()
    {
        ChooseTargets();
        _marks.Clear();
        if (_targets.Count == 0)
        {
            StartCooldown();
            enemy.PlayIdleAnim();
            return;
        }
        base.PlaySkill();
    }

    public override float GetDurationSkill() => CastSeconds;

    public override void Deactivated()
    {
        base.Deactivated();
        foreach (var (victim, _) in _marks)
            victim.Unit?.RemoveEffect(EffectIdConstants.ENEMY_16_MARK);
        _marks.Clear();
    }

    protected override void Strike()
    {
        foreach (var target in _targets)
        {
            if (target.Unit is not { isDead: false } victim)
                continue;

            EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_16_WARNING).Init(victim.Position);
            EffectSpawner.Take<DynamicEffect>(EffectIdConstants.ENEMY_16_MARK).InitOn(victim);
            _marks.Add((target, victim.Position));
        }
        InvokeProxy.Iinvoke.Invoke(this, OnCrack, SecondsToStrike);
    }

    void ChooseTargets()
    {
        _targets.Clear();
        foreach (var unit in rangeDetect.listUnitDetect)
        {
            if (unit is BaseHero)
                _targets.Add(new(unit));
        }
        foreach (var unit in rangeDetect.listUnitDetect)
        {
            if (unit is Soldier && _targets.Count < NumberBall)
                _targets.Add(new(unit));
        }
    }

    void LetFall()
    {
        foreach (var (victim, place) in _marks)
        {
            var claws = BulletSpawner.Take<BulletEnemy16Skill2>(BulletIdConstants.ENEMY_16_BULLET_SKILL, place + Above);
            claws.SetWound(data.damagePerSecond[Level], data.timeBleed[Level]);
            claws.Init(data.damage[Level], enemy, victim.Unit, place);
        }
        _marks.Clear();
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
    public readonly NumberColumn damagePerSecond = new("value_per_time");   // of the wound, if it leaves one
    public readonly NumberColumn timeBleed = new("time");                   // seconds
}

public class Enemy16SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // of her health, below which she changes
}
