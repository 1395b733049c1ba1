namespace Lampway;

/// <summary>Takes a hero over the map, round obstacles or in a straight line, and remembers where he belongs.</summary>
public class BaseHeroMovementModule : Component
{
    /// <summary>So near his place he feels no need to return; so near his goal he has reached it.</summary>
    const float AtHome = 0.3f, There = 0.001f;

    /// <summary>In so many steps a place is swung half round in search of ground.</summary>
    const int SwingSteps = 12;

    public BaseHero myHero = null!;
    public Walker agent = null!;

    Action<Vector3>? _onArrival;
    bool _isStraight;

    /// <summary>Where he is going, or last went.</summary>
    public Vector3 NextPoint { get; private set; }

    /// <summary>Where the player last sent him or had him cast, or where he fell: there he returns after each fight.</summary>
    public Vector3 RallyPoint { get; set; }

    public bool IsMove { get; private set; }
    public bool CanControl { get; set; } = true;

    /// <summary>An order to go to his <see cref="RallyPoint"/> waits for a stun to end.</summary>
    public bool MoveReady { get; set; }

    /// <summary>He walks so many times as fast as usual, until he next stands.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>Until he arrives, if nothing holds him up.</summary>
    public float SecondsLeft => (_isStraight ? Vector2.Distance(myHero.Position.AsVector2(), NextPoint.AsVector2()) : agent.WayLeft) / Speed;

    float Speed => myHero.moveSpeed * Pace;
    Vector2 NextCorner => _isStraight ? NextPoint.AsVector2() : agent.NextCorner;

    public override void Created() => agent.Arrived += Arrive;

    /// <summary>He stands, and belongs where he is.</summary>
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

    /// <summary>In place of any move under way. Where no way leads, he goes straight.</summary>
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

    /// <summary>Nobody hears of an arrival.</summary>
    public virtual void Stop()
    {
        agent.Stop();
        IsMove = false;
        _onArrival = null;
        Pace = 1;
        StandAt(myHero.Position);
    }

    public bool CheckCanMoveBack() => !MoveReady && !MathUtils.IsInCircleRange(myHero.Position, RallyPoint, AtHome);

    /// <summary>Where he will be in so many seconds, but no farther than his next turn.</summary>
    public Vector3 PlaceIn(float seconds)
    {
        if (!IsMove)
            return myHero.Position;

        var here = myHero.Position.AsVector2();
        var step = Speed * seconds;
        var left = Vector2.Distance(here, NextCorner);
        return GamePlayUtils.UpdatePosition(new Vector3(left <= step ? NextCorner : Vector2.Lerp(here, NextCorner, step / left), 0));
    }

    /// <summary>Whether it lies off the field, where no hero follows an enemy.</summary>
    public static bool CheckLimitPositionMap(Vector3 point) =>
        !GameController.IsNull && MathUtils.CheckLimitPositionMap(point, GameController.Instance.limitWidth, GameController.Instance.limitHeight);

    /// <summary>That place if one can fight there, else the nearest that is as far from what it is for; failing all, that very point.</summary>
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
