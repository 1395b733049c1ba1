namespace Lampway;

/// <summary>
/// Lies on the ground where a skill will strike, from the first aim until the blow has landed, with a ring wherever it would hit somebody.
/// It notices every enemy on the map, since those who walk may be elsewhere by the time of the blow.
/// </summary>
public class AimMark : AimCircle
{
    enum Stage { Over, Aiming, Coming }

    /// <summary>World units to where he will cast: nearer, his ghost would stand in himself.</summary>
    const float FewSteps = .6f;

    /// <summary>Seconds from one wave to the next: while the hero is on his way, and just before the blow.</summary>
    const float CalmWave = 1.2f, HastyWave = .18f;

    /// <summary>How small a wave gets, as a share of the circle.</summary>
    const float SmallestWave = .2f;

    public Sprite wave = null!, standRing = null!;
    public Puppet stand = null!;
    public AimStrip strip = null!;

    BaseSkillHero _skill = null!;
    Stage _stage;
    float _waves;
    double _landsAt;

    protected override bool IsOver => _stage == Stage.Over;

    BaseHeroSkillModule Orders => _skill.myHero.skillModule;
    bool IsStrip => _skill.lineLength > 0;

    /// <summary>It lies under the pointer from now on, as long as that is over the map.</summary>
    public void Follow(BaseSkillHero skill)
    {
        if (skill.region <= 0)
            return;

        _skill = skill;
        _stage = Stage.Aiming;
        Appear(skill.region);
        stand.skin = skill.myHero.myAnimSkeleton?.skin ?? "";
        disc.Node.Active = !IsStrip;
        strip.Node.Active = IsStrip;
        wave.Node.Active = false;
    }

    /// <summary>The point is given: it stays there until the blow has landed, or the order is called off.</summary>
    public void Stay(Vector3 point)
    {
        if (_stage != Stage.Aiming)
            return;

        Point(point);
        _stage = Stage.Coming;
        _waves = 0;
        wave.Node.Active = !IsStrip;
    }

    public override void Leave() => _stage = Stage.Over;

    protected override bool Watch() => _stage == Stage.Aiming ? FollowPointer() : _stage == Stage.Coming && Announce();

    protected override void Point(Vector3 point)
    {
        var isAccepted = MapController.Instance.IsTerrain(point) && _skill.myHero.CheckCanUseSkill();
        Node.WorldPosition = MapController.OnMap((isAccepted ? Orders.GetPointBlow(point) : point).AsVector2());
        Show(isAccepted, _skill.myHero.selectedColor);
        wave.color = standRing.color = strip.look.color = disc.color;
        _landsAt = World.Clock.Now + Orders.SecondsToBlow(point);
        stand.Node.WorldPosition = Orders.GetPointSkill(point);
        stand.Node.Active = isAccepted && Vector3.Distance(stand.Node.WorldPosition, _skill.myHero.Position) > FewSteps;
        stand.Node.Scale = new(point.X < stand.Node.WorldPosition.X ? -1 : 1, 1);
        if (IsStrip)
            strip.Span(stand.Node.WorldPosition, point, _skill);
    }

    /// <summary>Waves close in on the point, ever faster. False once nothing comes any more.</summary>
    bool Announce()
    {
        var isWaiting = Orders.btnSkillUI!.CheckIsSelect();
        if (!isWaiting)
            _landsAt = _skill.LandsAt;

        var secondsLeft = (float)(_landsAt - World.Clock.Now);
        stand.Node.Active &= isWaiting;
        if (!isWaiting && secondsLeft <= 0)
            Leave();

        _waves += World.Clock.Delta / (isWaiting ? CalmWave : Math.Clamp(secondsLeft, HastyWave, CalmWave));
        var way = _waves % 1;
        wave.Node.Scale = new(_skill.region * float.Lerp(1, SmallestWave, way));
        wave.color = wave.color with { A = 1 - way * way };
        return _stage == Stage.Coming;
    }

    /// <summary>Those whose body the blow will reach, if they go on as they do now.</summary>
    protected override void NameVictims()
    {
        var point = Node.WorldPosition;
        var seconds = (float)Math.Max(_landsAt - World.Clock.Now, 0);
        feet.Units.Clear();
        foreach (var enemy in Inside)
        {
            var ahead = enemy.GetFuturePosition(seconds) - enemy.Position;
            var struck = IsStrip ? strip.Nearest((enemy.Position + ahead).AsVector2()) : point.AsVector2();
            if (enemy.Node.Get<Shape>()!.Reaches(struck - ahead.AsVector2(), IsStrip ? 0 : _skill.region))
                feet.Units.Add((enemy, ahead));
        }
    }
}
