namespace Lampway;

/// <summary>Moves a hero over the map, round obstacles or in a straight line, and remembers the place to which he returns.</summary>
public class BaseHeroMovementModule : Component
{
    /// <summary>How far from his <see cref="RallyPoint"/> a hero may stand without walking back, in world units.</summary>
    const float AtHome = 0.3f;

    /// <summary>How close to his goal a hero must come to have arrived, if he goes in a straight line, in world units.</summary>
    const float There = 0.001f;

    /// <summary>How many places <see cref="OnGround"/> tries on each side, up to half a circle away.</summary>
    const int SwingSteps = 12;

    public BaseHero myHero = null!;
    public Walker agent = null!;

    Action<Vector3>? _onArrival;
    bool _isStraight;

    /// <summary>The end of the hero's way. Only valid while he moves.</summary>
    public Vector3 NextPoint { get; private set; }

    /// <summary>Where the hero returns after each fight: normally where the player last sent him, or where he last began his active skill.</summary>
    public Vector3 RallyPoint { get; set; }

    public bool IsMove { get; private set; }
    public bool CanControl { get; set; } = true;

    /// <summary>True if the hero will go to his <see cref="RallyPoint"/> as soon as a stun is over.</summary>
    public bool MoveReady { get; set; }

    /// <summary>How many times as fast as usual the hero moves. Back to 1 when he stops.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>How many seconds the rest of the hero's way would take at his present speed.</summary>
    public float SecondsLeft => (_isStraight ? Vector2.Distance(myHero.Position.AsVector2(), NextPoint.AsVector2()) : agent.WayLeft) / Speed;

    float Speed => myHero.moveSpeed * Pace;
    Vector2 NextCorner => _isStraight ? NextPoint.AsVector2() : agent.NextCorner;

    public override void Created() => agent.Arrived += Arrive;

    /// <summary>Stops the hero, and makes the point where he stands his <see cref="RallyPoint"/>.</summary>
    public void Reset()
    {
        Stop();
        NextPoint = myHero.Position;
        RallyPoint = myHero.Position;
        CanControl = true;
        MoveReady = false;
    }

    public virtual void Update(float seconds)
    {
        if (!IsMove)
            return;

        myHero.Flip(NextCorner.X);
        agent.speed = Speed;
        StandAt(_isStraight ? PlaceIn(seconds) : myHero.Position);
        if (_isStraight && MathUtils.IsInCircleRange(myHero.Position, NextPoint, There))
            Arrive();
    }

    public void GoBack() => myHero.Move(RallyPoint, isAI: true);

    /// <summary>Starts a new walk, and ends any other. With isAI, it leads round obstacles if possible, otherwise in a straight line.</summary>
    public virtual void Move(Vector3 point, bool isAI, Action<Vector3>? onArrival)
    {
        Stop();
        NextPoint = GamePlayUtils.UpdatePosition(point);
        _onArrival = onArrival;
        IsMove = true;
        agent.speed = Speed;
        _isStraight = !isAI || !agent.GoTo(point.AsVector2());
        myHero.Flip(NextCorner.X);
    }

    /// <summary>Stops the hero, without reporting that he has arrived.</summary>
    public virtual void Stop()
    {
        agent.Stop();
        IsMove = false;
        _onArrival = null;
        Pace = 1;
        StandAt(myHero.Position);
    }

    public bool CheckCanMoveBack() => !MoveReady && !MathUtils.IsInCircleRange(myHero.Position, RallyPoint, AtHome);

    /// <summary>Where the hero will be in that many seconds if he walks on, but no farther than the next turn of his way.</summary>
    public Vector3 PlaceIn(float seconds)
    {
        if (!IsMove)
            return myHero.Position;

        var here = myHero.Position.AsVector2();
        var step = Speed * seconds;
        var left = Vector2.Distance(here, NextCorner);
        return GamePlayUtils.UpdatePosition(new Vector3(left <= step ? NextCorner : Vector2.Lerp(here, NextCorner, step / left), 0));
    }

    /// <summary>True if the point is outside the battlefield, where no hero follows an enemy.</summary>
    public static bool CheckLimitPositionMap(Vector3 point) =>
        !GameController.IsNull && MathUtils.CheckLimitPositionMap(point, GameController.Instance.limitWidth, GameController.Instance.limitHeight);

    /// <summary>Turns a place round a point, as little as needed for a unit to fight there. If it can do so nowhere, returns the point.</summary>
    public static Vector3 OnGround(Vector3 place, Vector3 around)
    {
        var arm = (place - around).AsVector2();
        for (var step = 0; step <= SwingSteps; step++)
        {
            foreach (var way in (ReadOnlySpan<int>)[1, -1])
            {
                var swung = MapController.OnMap(around.AsVector2() + Vector2.Transform(arm, Matrix3x2.CreateRotation(way * step * MathF.PI / SwingSteps)));
                if (MapController.IsNull || MapController.Instance.HasFooting(swung))
                    return swung;
            }
        }
        return around;
    }

    protected void StandAt(Vector3 point) => Node.WorldPosition = GamePlayUtils.UpdatePosition(point);

    protected void Arrive()
    {
        var onArrival = _onArrival;
        Stop();
        onArrival?.Invoke(myHero.Position);
    }
}
