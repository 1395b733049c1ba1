using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Embral: breathes fire along the upper or the lower road, place by place. Warning marks run ahead of the fire and show where it will burn.</summary>
public class Enemy17DragonSkill0 : BaseSkillEnemy<Enemy29SkillData0>
{
    /// <summary>Seconds from marking a place until it burns.</summary>
    const float LeadSeconds = 2.2f;

    /// <summary>The places that burn on the upper road, in the order in which they burn.</summary>
    static readonly ImmutableArray<Vector2> listPosImpact1 =
    [
        new(5.73f, 6.05f), new(1.88f, 6.82f), new(.05f, 6.27f), new(3.75f, 6.62f), new(-1.32f, 5.01f),
        new(-2.78f, 3.53f), new(-4.36f, 2.68f), new(-6.3f, 2.93f), new(-8.41f, 2.63f), new(-10.24f, 2.54f),
    ];

    /// <summary>The places that burn on the lower road, in the order in which they burn.</summary>
    static readonly ImmutableArray<Vector2> listPosImpact2 =
    [
        new(5.73f, -5.81f), new(3.75f, -6.17f), new(1.88f, -6.4f), new(.05f, -5.77f), new(-1.32f, -4.66f),
        new(-2.78f, -3.19f), new(-4.54f, -2.2f), new(-6.3f, -2.55f), new(-8.19f, -1.94f), new(-10.15f, -1.81f),
    ];

    /// <summary>Times the fire: events in its clips mark the next place or burn it.</summary>
    public StateAnimator animTargetAttack = null!;

    ImmutableArray<Vector2> _road = listPosImpact1;
    int _marked, _burnt;

    float PatchRadius => field > 0 ? field : field = AreaImpact.RadiusOf(EffectIdConstants.ENEMY_17_DRAGON_SKILL_1_IMPACT);

    public override float GetDurationSkill() => enemy.GetAnimationLength(SKILL1_NAME);

    public override void PlaySkill()
    {
        base.PlaySkill();
        ResetAttack();
        var road = RandomUtils.Range(1, 3);
        _road = road == 1 ? listPosImpact1 : listPosImpact2;
        animTargetAttack.Node.Active = true;
        animTargetAttack.Fire(road == 1 ? "anim_fire_1" : "anim_fire_2");
        enemy.SetAnimation(SKILL1_NAME, loop: false, enemy.clips.idle, loopAnimEnd: true);
        enemy.PlaySkillSound(0);
    }

    /// <summary>Keeps the fire's advance in time with her breath, even if she is slowed, and stops it when her breath stops.</summary>
    public override void Step()
    {
        if (!animTargetAttack.Node.Active)
            return;

        animTargetAttack.speed = enemy.GetAnimationSpeed();
        if (!enemy.IsAnimating(SKILL1_NAME))
            ResetAttack();
    }

    public void MarkNext()
    {
        if (_marked < _road.Length && enemy.myAnimSkeleton!.Now() is { } breath)
            ThreatMark.Put(enemy, SKILL1_NAME, breath.Time + LeadSeconds, MapController.OnMap(_road[_marked++]), PatchRadius, secondsAfter: 0);
    }

    public void SpawnImpact()
    {
        if (_burnt >= _road.Length)
            return;

        var patch = EffectSpawner.Take<Enemy17DragonSkill1Impact>(EffectIdConstants.ENEMY_17_DRAGON_SKILL_1_IMPACT);
        patch.SetPosition(MapController.OnMap(_road[_burnt++]));
        patch.InitImpact(enemy, data.interval[Level], data.damage[Level], data.duration[Level]);
    }

    public void ResetAttack()
    {
        animTargetAttack.Node.Active = false;
        _marked = 0;
        _burnt = 0;
    }
}

/// <summary>Lets events in the clips of Embral's fire mark the next place on the road, or set it on fire.</summary>
public class EventSpawnImpact : Component
{
    public Enemy17DragonSkill0 objControl = null!;

    public void Announce() => objControl.MarkNext();
    public void InitImpact() => objControl.SpawnImpact();
}

/// <summary>Embral: a fireball at the place where a random soldier or hero in her reach stands when she begins.</summary>
public class Enemy17DragonSkill1() : ClipSkillEnemy<Enemy29SkillData1>(SKILL2_NAME, isReadyAtOnce: true)
{
    const int FirstSound = 1, Sounds = 2;

    public RangeUnit rangeUnit = null!;

    Vector3 _place;

    protected override string StrikeEvent => ATTACK_RANGE2_NAME;

    Vector3 Mouth => ((Enemy17DragonController)enemy).FirePoint;

    public override void PlaySkill()
    {
        if (Choose() is not { } victim)
        {
            StartCooldown();
            return;
        }

        _place = victim.Position;
        base.PlaySkill();
        enemy.PlaySkillSound(FirstSound + World.Looks.Next(Sounds));
        Warn(_place, AreaImpact.RadiusOf(EffectIdConstants.ENEMY_17_DRAGON_SKILL_2_IMPACT), Vector3.Distance(Mouth, _place) / BulletEnemy17Dragon.Speed);
    }

    protected override void Strike()
    {
        Log.Info($"target pos: {_place}");
        BulletSpawner.Take<BulletEnemy17Dragon>(BulletIdConstants.ENEMY_17_DRAGON, Mouth).Init(data.damage[Level], enemy, _place);
    }

    /// <summary>Returns a random living soldier or hero in her reach, or null if there is none.</summary>
    BaseUnit? Choose()
    {
        BaseUnit? chosen = null;
        var living = 0;
        foreach (var unit in rangeUnit.listUnitDetect)
        {
            if (!unit.IsDead && RandomUtils.Next(++living) == 0)
                chosen = unit;
        }
        return chosen;
    }
}

public class Enemy29SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");             // damage that a burning victim takes at every interval
    public readonly NumberColumn interval = new("time_per_time");   // seconds from one hit of the burning to the next
    public readonly NumberColumn duration = new("time");            // seconds that a victim burns
}

public class Enemy29SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}
