namespace Lampway;

/// <summary>A hero's skills: the one that the player uses, and those that he uses by himself. Also knows whether one is playing.</summary>
public sealed class BaseHeroSkillModule(BaseHero hero)
{
    /// <summary>How far the hero or the aim may move before <see cref="Approach"/> looks for a new place, in world units.</summary>
    const float Tremble = 0.05f;

    float _secondsLeft;
    (Vector2 From, Vector2 Aim, Vector3 Place, float Length)? _approach;

    public ISkillButton? btnSkillUI { get; set; }

    /// <summary>The skills that the player uses, in the order of the hero's template.</summary>
    public List<BaseSkillHero> SkillActives { get; } = [];
    public List<BaseSkillHero> SkillPassives { get; } = [];

    /// <summary>The point of the last order to use the active skill.</summary>
    public Vector3 NextPoint { get; set; }

    /// <summary>True if the active skill was ordered, but the hero isn't in range yet, or can't begin it.</summary>
    public bool skillActiveReady { get; set; }

    public bool canSkill { get; set; } = true;

    /// <summary>False while a skill keeps the hero from attacking. If that is his active skill, he takes no orders either.</summary>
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
        // Ice and slows make the skill last longer. Otherwise the hero would begin his next attack before it hits.
        if (!IsPlaySkillFinish && ((_secondsLeft -= seconds * hero.GetAnimationSpeed()) <= 0 || hero.animationModule.IsIdle))
            EndPlaying();
    }

    /// <summary>Marks a skill as playing until the hero is idle, at most for that many seconds. They pass more slowly while he is slowed.</summary>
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

    /// <summary>The skill on the hero's button. Null if he has none.</summary>
    public BaseSkillHero? GetSkillCurrent() => SkillActives.Count > 0 ? SkillActives[0] : null;

    /// <summary>Finds a skill by its slot: first the active one, then the passive ones.</summary>
    [Kept] public BaseSkillHero? GetSkill(int index) => index == 0 ? GetSkillCurrent() : SkillPassives.ElementAtOrDefault(index - 1);

    /// <summary>The first skill that replaces the attack now; null if none. Some decide by chance, so call it once for each attack.</summary>
    public BaseSkillHero? GetSkillReady() => SkillPassives.Find(static skill => skill.myType == AutoSkillType.ACTIVE && skill.CheckCondition());

    public bool CheckUseSkillInRange(Vector3 point) => GetSkillCurrent() is not { range: > 0 } skill || DistanceTo(point) <= skill.range;

    /// <summary>Where the hero stands to use his active skill at that point.</summary>
    public Vector3 GetPointSkill(Vector3 point) => hero.WayToCast(point).Place;

    /// <summary>Where the active skill would strike if it were aimed at that point.</summary>
    public Vector3 GetPointBlow(Vector3 point) => GetSkillCurrent() is { IsAroundHero: true } ? GetPointSkill(point) : point;

    /// <summary>The seconds from the order to use the active skill until it strikes or chooses its victims, including the way into range.</summary>
    public float SecondsToBlow(Vector3 point) => GetSkillCurrent()!.SecondsToBlow + hero.SecondsToCast(hero.WayToCast(point));

    /// <summary>Finds a near place from which the hero can use his active skill at that point, and the length of the way there.</summary>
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
