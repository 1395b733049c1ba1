namespace Lampway;

/// <summary>
/// Lies on the ground where a skill will strike, from the first aim until the blow has landed, with a ring wherever it would hit somebody.
/// It notices every enemy on the map, since those who walk may be elsewhere by the time of the blow.
/// </summary>
public class AimMark : ListSensor
{
    enum Stage { Over, Aiming, Coming }

    const float FadeSeconds = .12f;

    /// <summary>World units to where he will cast: nearer, his ghost would stand in himself.</summary>
    const float FewSteps = .6f;

    /// <summary>Seconds from one wave to the next: while the hero is on his way, and just before the blow.</summary>
    const float CalmWave = 1.2f, HastyWave = .18f;

    /// <summary>How small a wave gets, as a share of the circle.</summary>
    const float SmallestWave = .2f;

    public Color refusedColor;
    public Group look = null!;
    public Sprite disc = null!, wave = null!, standRing = null!;
    public Puppet stand = null!;
    public Node cross = null!;
    public FootRings feet = null!;

    BaseSkillHero _skill = null!;
    Stage _stage;
    Vector2? _pointer;
    bool _isOnMap;
    float _waves;
    double _landsAt;

    BaseHeroSkillModule Orders => _skill.myHero.skillModule;

    public override void Step()
    {
        var isSeen = _stage == Stage.Aiming ? FollowPointer() : _stage == Stage.Coming && Announce();
        NameVictims();
        look.alpha = Math.Clamp(look.alpha + (isSeen ? 1 : -1) * World.Clock.RealDelta / FadeSeconds, 0, 1);
        if (_stage == Stage.Over && look.alpha == 0)
            Node.Active = false;
    }

    /// <summary>It lies under the pointer from now on, as long as that is over the map.</summary>
    public void Follow(BaseSkillHero skill)
    {
        if (skill.region <= 0)
            return;

        (_skill, _stage, _pointer, Node.Active, look.alpha) = (skill, Stage.Aiming, null, true, 0);
        stand.skin = skill.myHero.myAnimSkeleton?.skin ?? "";
        disc.Node.Scale = new(skill.region);
        wave.Node.Active = false;
    }

    /// <summary>The point is given: it stays there until the blow has landed, or the order is called off.</summary>
    public void Stay(Vector3 point)
    {
        if (_stage != Stage.Aiming)
            return;

        Point(point);
        (_stage, _waves, wave.Node.Active) = (Stage.Coming, 0, true);
    }

    public void Leave() => _stage = Stage.Over;

    bool FollowPointer()
    {
        // What lies under the pointer is looked up only when that has moved: it sorts all widgets.
        var touch = World.Input.Primary;
        if (touch.Place != _pointer || touch.WentDown)
            (_pointer, _isOnMap) = (touch.Place, new Rect(Vector2.Zero, World.Screen.Size).Contains(touch.Place) && !World.Taps.Owns(touch));
        if (_isOnMap)
            Point(CameraController.Instance.myCamera.ToWorld(touch.Place));
        return _isOnMap;
    }

    void Point(Vector3 point)
    {
        Node.WorldPosition = MapController.OnMap(point.AsVector2());
        var isAccepted = MapController.Instance.IsTerrain(point) && _skill.myHero.CheckCanUseSkill();
        disc.color = isAccepted ? _skill.myHero.selectedColor : refusedColor;
        (wave.color, feet.color, standRing.color) = (disc.color, disc.color, disc.color);
        _landsAt = World.Clock.Now + Orders.SecondsToBlow(point);
        (cross.Active, feet.enabled, stand.Node.Active) = (!isAccepted, isAccepted, isAccepted && !Orders.CheckUseSkillInRange(point));
        if (!stand.Node.Active)
            return;

        stand.Node.WorldPosition = Orders.GetPointSkill(point);
        stand.Node.Active = Vector3.Distance(stand.Node.WorldPosition, _skill.myHero.Position) > FewSteps;
        stand.Node.Scale = new(point.X < stand.Node.WorldPosition.X ? -1 : 1, 1);
    }

    /// <summary>Waves close in on the point, ever faster. False once nothing comes any more.</summary>
    bool Announce()
    {
        var isWaiting = Orders.skillActiveReady;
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
    void NameVictims()
    {
        var (point, seconds) = (Node.WorldPosition, (float)Math.Max(_landsAt - World.Clock.Now, 0));
        feet.Units.Clear();
        foreach (var enemy in Inside)
        {
            var ahead = enemy.GetFuturePosition(seconds) - enemy.Position;
            if (enemy.Node.Get<Shape>()!.Reaches((point - ahead).AsVector2(), _skill.region))
                feet.Units.Add((enemy, ahead));
        }
    }
}
