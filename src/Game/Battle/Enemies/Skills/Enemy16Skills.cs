using static Lampway.AnimationConstants;
using static Lampway.Enemy16Controller.PhaseEnemy16;

namespace Lampway;

/// <summary>A skill of Ossla's, with a clip for each of her two phases.</summary>
public abstract class Enemy16Skill<T>(string onBear, string inSkin, string strike, int sound) : ClipSkillEnemy<T>(strike, sound) where T : SkillAllLevelData
{
    protected override string Clip => ((Enemy16Controller)enemy).currPhase == Phase1 ? onBear : inSkin;
}

/// <summary>Ossla: protects the enemies around her, but not herself, from physical damage.</summary>
public class Enemy16Skill0() : Enemy16Skill<Enemy16SkillData0>("phase_1/pet_skill_1", "phase_2/skill_1", strike: SKILL1_NAME, sound: 0)
{
    const float Radius = 1.5f, Armor = 1_000_000;

    Action<BaseUnit> OnFound => field ??= Shield;

    protected override void Strike() => FindFriends(enemy.Position, Radius, OnFound);

    void Shield(BaseUnit friend)
    {
        if (friend != enemy)
            EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.ENEMY_16_SHEILD)
                .SetAffectData(Armor, isPercent: false, enemy, friend, EFFECT_TYPE.ARMOR, StatType.ARMOR, isIncrease: true, data.duration[Level]).Init();
    }
}

/// <summary>
/// Ossla: claws fall on some heroes and soldiers, heroes first.
/// The claws land where the victims stood when they were marked, but hurt them wherever they are by then.
/// </summary>
public class Enemy16Skill1() : Enemy16Skill<Enemy16SkillData1>("phase_1/pet_skill_2", "phase_2/skill_2", strike: "skill_2_warning", sound: 1)
{
    const int NumberBall = 5;

    const float CastSeconds = 1.9f;

    /// <summary>Seconds from the start of her cast until claws begin to fall on her victims.</summary>
    const float SecondsToLaunch = 1.6f;

    /// <summary>Detects the soldiers and heroes on whom her claws can fall.</summary>
    public RangeUnit rangeDetect = null!;

    readonly List<UnitRef> _victims = [];

    /// <summary>Where her victims stood when they were last marked.</summary>
    readonly List<Vector3> _marks = [];

    Action OnLaunch => field ??= LetFall;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        _marks.Clear();
    }

    public override void PlaySkill()
    {
        ChooseTargets();
        if (_victims.Count == 0)
        {
            StartCooldown();
            enemy.PlayIdleAnim();
            return;
        }

        base.PlaySkill();
        InvokeProxy.Iinvoke.Invoke(this, OnLaunch, SecondsToLaunch);
    }

    public override float GetDurationSkill() => CastSeconds;

    protected override void Strike()
    {
        _marks.Clear();
        _victims.RemoveAll(static victim => victim.Unit == null);
        foreach (var victim in _victims)
        {
            var place = victim.Unit!.Position;
            EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_16_WARNING).Init(place);
            _marks.Add(place);
        }
    }

    void ChooseTargets()
    {
        _victims.Clear();
        foreach (var unit in rangeDetect.listUnitDetect)
        {
            if (unit is BaseHero { isDead: false })
                _victims.Add(new(unit));
        }
        foreach (var unit in rangeDetect.listUnitDetect)
        {
            if (unit is Soldier { isDead: false } && _victims.Count < NumberBall)
                _victims.Add(new(unit));
        }
    }

    void LetFall()
    {
        for (var i = 0; i < _victims.Count && i < _marks.Count; i++)
            BulletSpawner.Take<BulletEnemy16Skill2>(BulletIdConstants.ENEMY_16_BULLET_SKILL).Init(data.damage[Level], enemy, _victims[i].Unit, _marks[i]);
    }
}

/// <summary>Ossla: loses her bear when she is badly hurt.</summary>
public class Enemy16ChangePhaseTrigger : ReactiveSkillEnemy<Enemy16SkillData2>
{
    public override void Created() => enemy.OnTakeDamage += OnChangingHealth;

    public bool IsMatchBuffCondition() => enemy.health > 0 && enemy.health / enemy.maxHealth < data.healthPercent[Level];

    /// <summary>Kills the bear that she rides if her health was low enough before this hit or heal, which hasn't changed it yet.</summary>
    void OnChangingHealth(CombatEvent hit)
    {
        if (enemy is Enemy16Controller { currPhase: Phase1, isDead: false } ossla && IsMatchBuffCondition())
            ossla.ChangePhase();
    }
}

public class Enemy16SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn duration = new("time");   // seconds that enemies are protected from physical damage
}

public class Enemy16SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}

public class Enemy16SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // share of Ossla's health below which the next hit kills the bear that she rides
}
