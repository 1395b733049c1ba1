namespace Lampway;

/// <summary>A hero's skills: the one that the player casts, those that he uses by himself, and which of them has him in hand.</summary>
public sealed class BaseHeroSkillModule(BaseHero hero)
{
    /// <summary>World units that a pointer trembles, and that he shifts where he stands: for so little he looks for no other way.</summary>
    const float Tremble = 0.05f;

    float _secondsLeft;
    (Vector2 From, Vector2 Aim, Vector3 Place, float Length)? _approach;

    public ISkillButton? btnSkillUI { get; set; }

    /// <summary>In the order of his template.</summary>
    public List<BaseSkillHero> SkillActives { get; } = [];
    public List<BaseSkillHero> SkillPassives { get; } = [];

    /// <summary>Where the active skill is aimed.</summary>
    public Vector3 NextPoint { get; set; }

    /// <summary>The active skill was ordered, and waits until he is in range and free to cast it.</summary>
    public bool skillActiveReady { get; set; }

    public bool canSkill { get; set; } = true;

    /// <summary>While any skill plays he doesn't attack; while the active one does he takes no orders either.</summary>
    public bool IsPlaySkillFinish { get; private set; } = true;
    public bool IsSkillActivePlaying { get; private set; }

    public void LoadSkill()
    {
        List<BaseSkillHero> all = [];
        hero.Node.GetAll(all, inactive: true);
        SkillActives.Clear();
        SkillPassives.Clear();
        foreach (var skill in all)
            (skill.typeSkill == SkillType.CONTROL ? SkillActives : SkillPassives).Add(skill);
    }

    public void Reset()
    {
        canSkill = true;
        skillActiveReady = false;
        IsPlaySkillFinish = true;
        IsSkillActivePlaying = false;
    }

    public void Update(float seconds)
    {
        // Ice and slows keep him at it for longer: else he would turn to his next blow before this one lands.
        if (!IsPlaySkillFinish && ((_secondsLeft -= seconds * hero.GetAnimationSpeed()) <= 0 || hero.animationModule.IsIdle))
            EndPlaying();
    }

    /// <summary>Until he stands idle again, at most so many seconds at full speed. A skill that begins meanwhile ends for both.</summary>
    public void BeginPlaying(float timeOut, bool isActive)
    {
        if (!hero.isDead)
        {
            _secondsLeft = timeOut;
            IsPlaySkillFinish = false;
            IsSkillActivePlaying |= isActive;
        }
    }

    public void EndPlaying()
    {
        if (IsSkillActivePlaying)
        {
            hero.canAttack = true;
            hero.SetState(StateUnit.IDLE);
            hero.ReadyToAttack();
        }
        hero.attackModule.canAttack = true;
        IsPlaySkillFinish = true;
        IsSkillActivePlaying = false;
    }

    /// <summary>The one on his button.</summary>
    public BaseSkillHero? GetSkillCurrent() => SkillActives.Count > 0 ? SkillActives[0] : null;

    /// <summary>By slot: the active one, then the passive ones.</summary>
    [Kept] public BaseSkillHero? GetSkill(int index) => index == 0 ? GetSkillCurrent() : SkillPassives.ElementAtOrDefault(index - 1);

    /// <summary>The first that would take the place of an attack now.</summary>
    public BaseSkillHero? GetSkillReady() => SkillPassives.Find(static skill => skill.myType == AutoSkillType.ACTIVE && skill.CheckCondition());

    public bool CheckUseSkillInRange(Vector3 point) => GetSkillCurrent() is not { range: > 0 } skill || DistanceTo(point) <= skill.range;

    /// <summary>From where he casts at that point.</summary>
    public Vector3 GetPointSkill(Vector3 point) => hero.WayToCast(point).Place;

    /// <summary>Where its blow would land if it were aimed there.</summary>
    public Vector3 GetPointBlow(Vector3 point) => GetSkillCurrent() is { IsAroundHero: true } ? GetPointSkill(point) : point;

    /// <summary>How long after an order to cast it there its blow would land, his way into range included.</summary>
    public float SecondsToBlow(Vector3 point) => GetSkillCurrent()!.SecondsToBlow + hero.SecondsToCast(hero.WayToCast(point));

    /// <summary>To the place that he reaches soonest from which that point is in range.</summary>
    public (Vector3 Place, float Length) Approach(Vector3 point)
    {
        if (CheckUseSkillInRange(point))
            return (hero.Position, 0);

        var from = hero.Position.AsVector2();
        var aim = point.AsVector2();
        if (_approach is not { } known || Vector2.Distance(known.From, from) > Tremble || Vector2.Distance(known.Aim, aim) > Tremble)
        {
            var walker = hero.movementModule.agent;
            var place = BaseHeroMovementModule.OnGround(MapController.OnMap(walker.Approach(aim, GetSkillCurrent()!.range).Place), around: point);
            _approach = known = (from, aim, place, walker.Approach(place.AsVector2(), reach: 0).Length);
        }
        return (known.Place, known.Length);
    }

    float DistanceTo(Vector3 point) => Vector2.Distance(hero.Position.AsVector2(), point.AsVector2());
}
