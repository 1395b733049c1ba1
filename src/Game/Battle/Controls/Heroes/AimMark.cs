namespace Lampway;

/// <summary>
/// Marks the ground where a hero's skill will take effect, from the start of aiming until it does. Rings show which enemies will be hit, and where.
/// All enemies on the map are considered, because they keep walking until then.
/// </summary>
public class AimMark : AimCircle
{
    enum Stage { Over, Aiming, Coming }

    /// <summary>The place from which the hero will cast is marked if it is farther from him than this, in world units.</summary>
    const float FewSteps = .6f;

    /// <summary>Seconds between two of the circles that close in on the marked point, until the hero begins the skill.</summary>
    const float CalmWave = 1.2f;

    /// <summary>Seconds between two of the circles that close in on the marked point, just before the skill takes effect.</summary>
    const float HastyWave = .18f;

    /// <summary>The size at which a circle that closes in on the marked point disappears, as a share of its first size.</summary>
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

    /// <summary>Starts to follow the pointer, to show what the skill would hit. Does nothing if the skill strikes no area.</summary>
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

    /// <summary>Fixes the mark for the point that the player has chosen, until the skill takes effect or the order is cancelled.</summary>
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

    /// <summary>Moves the circles that close in on the marked point, faster towards the end. Returns false once the skill takes effect.</summary>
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

    /// <summary>Finds the enemies that the skill will hit if they go on as they do now.</summary>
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
