using static Lampway.MapController;

namespace Lampway;

// The enemy's walk along its lane. Its steps are measured on the flat map, without depth.
public partial class BaseEnemy
{
    /// <summary>The most seconds that an enemy on its way stands still because a clip other than a run plays. Then it runs on.</summary>
    public const float TIME_TO_UPDATE_DIRECTION = 10;

    /// <summary>The number of the gate from which the enemy comes, from 0.</summary>
    public int gate;

    /// <summary>The index of the lane's point where the stretch begins on which the enemy is now.</summary>
    public int currentPoint;

    /// <summary>The index of the lane's point that the enemy walks to: the next one, or the previous one if it flees.</summary>
    public int nextPoint;

    Vector2 _direction = Vector2.UnitX;
    bool _isReverseMove;
    float _secondsStood;

    public WayPoint? path { get; private set; }

    /// <summary>The direction in which the enemy walks or looks. Its length is 1.</summary>
    public Vector3 direction => new(_direction, 0);

    /// <summary>The map position of an enemy from the pool. As the pool is at the origin, the local position is enough, and faster to read.</summary>
    Vector2 Place => Node.Position.AsVector2();

    int LastPoint => path!.points.Count - 1;

    public bool IsMove() => AIState == AI_STATE.MOVE;

    [Kept]
    public void SetPath(WayPoint lane, int gate)
    {
        path = lane;
        this.gate = gate;
    }

    public override Vector3 GetFuturePosition(float time) =>
        AIState != AI_STATE.MOVE || isStun || isRooting ? Position : GetDistancePosition(moveSpeed * time);

    /// <summary>Where the enemy will be after walking that distance, at most the end of its lane. Can be wrong while it flees.</summary>
    public Vector3 GetDistancePosition(float distance)
    {
        if (path == null)
            return Position;

        var place = Place;
        for (var point = nextPoint; point <= LastPoint && distance > 0; point++)
            place = Advance(place, PointAt(point), ref distance);
        return OnMap(place);
    }

    /// <summary>The distance from the enemy to <see cref="nextPoint"/>, and from there along its lane to the end.</summary>
    public float WayLeft => path!.LengthFrom(nextPoint) + Vector2.Distance(Place, PointAt(nextPoint));

    /// <summary>Returns a random place on the stretch after a point. Progress and spread are shares of it: 0.5 and 0.1 for 40 to 60 %.</summary>
    [Kept]
    public Vector3 GetRandomPoint(int point, float progress, float spread)
    {
        var share = progress + RandomUtils.Range(-spread, spread);
        return OnMap(Vector2.Lerp(PointAt(point), PointAt(Math.Min(point + 1, LastPoint)), share < 1 ? share : progress));
    }

    /// <summary>Puts the enemy at that position at once. The given point of its lane counts as the last one that it has passed.</summary>
    public void UpdateRandomPoint(int point, Vector3 position)
    {
        currentPoint = point;
        nextPoint = Math.Min(point + 1, LastPoint);
        PlaceAt(position.AsVector2());
        FaceNextPoint();
    }

    /// <summary>Puts the enemy at that position at once. Unless it flees, it heads for the first point after the given one that is ahead.</summary>
    public void FindPoint(int point, Vector3 position)
    {
        var place = position.AsVector2();
        PlaceAt(place);
        if (path == null)
            return;

        var next = Math.Clamp(point + 1, 1, LastPoint);
        while (next < LastPoint && Vector2.Dot(PointAt(next) - place, PointAt(next) - PointAt(next - 1)) < 0)
            next++;
        currentPoint = next - 1;
        nextPoint = next;
        if (_isReverseMove)
            nextPoint = Math.Max(currentPoint, 1);
        FaceNextPoint();
    }

    [Kept]
    public void SetPoistion(Vector3 position)
    {
        PlaceAt(position.AsVector2());
        UpdateAIState();
    }

    /// <summary>Makes the enemy flee back along its lane, or walk forward again. It flees no farther than to where it entered the map.</summary>
    public void SetReverseMove(bool isReverse)
    {
        if (path == null || isDead || isReverse == _isReverseMove)
            return;

        _isReverseMove = isReverse;
        HeadFor(isReverse ? nextPoint - 1 : nextPoint + 1);
    }

    /// <summary>Sends the enemy back to where it entered the map, without its blocker and its effects.</summary>
    [Kept]
    public virtual void TelePort()
    {
        if (path == null || isDead)
            return;

        EffectSpawner.Take<BaseEffect>(EffectIdConstants.DISAPPEAR_EFFECT).Init(EffectPoint);
        CheckCancelCombat();
        RemoveAllEffect();
        _isReverseMove = false;
        UpdateRandomPoint(1, OnMap(PointAt(1)));
        OnCancelCombat();
        SetOpacity(0);
    }

    /// <summary>Turns the enemy to the next point of its lane, and makes it run if it is on its way, neither stunned nor rooted.</summary>
    protected void FaceNextPoint()
    {
        if (path != null && PointAt(nextPoint) - Place is var way && way != Vector2.Zero)
            _direction = Vector2.Normalize(way);
        _secondsStood = 0;
        if (AIState == AI_STATE.MOVE && !isStun && !isRooting)
            PlayRun();
    }

    /// <summary>Moves the enemy along its lane. Called each tick while it is on its way, neither stunned nor rooted.</summary>
    protected virtual void Walk(float seconds)
    {
        if (path == null)
            return;

        if (!IsRunning)
        {
            if ((_secondsStood += seconds) > TIME_TO_UPDATE_DIRECTION)
                FaceNextPoint();
            return;
        }

        // A step that reaches a point continues beyond it. Otherwise the enemy would slow down at each point.
        var distance = moveSpeed * seconds;
        while (distance > 0)
        {
            PlaceAt(Advance(Place, PointAt(nextPoint), ref distance));
            if (distance <= 0)
                return;

            if (nextPoint == (_isReverseMove ? 1 : LastPoint))
            {
                EndWalk();
                return;
            }
            HeadFor(nextPoint + (_isReverseMove ? -1 : 1));
        }
    }

    void EndWalk()
    {
        if (_isReverseMove)
            PlayIdleAnim();
        else
            OnGetLastPoint();
    }

    void HeadFor(int point)
    {
        nextPoint = Math.Clamp(point, 1, LastPoint);
        currentPoint = _isReverseMove ? nextPoint : nextPoint - 1;
        FaceNextPoint();
    }

    /// <summary>Returns the place that far towards the goal, at most the goal itself. Subtracts the way to the goal from the distance.</summary>
    static Vector2 Advance(Vector2 from, Vector2 goal, ref float distance)
    {
        var length = Vector2.Distance(from, goal);
        var reached = length <= distance ? goal : from + (goal - from) * (distance / length);
        distance -= length;
        return reached;
    }

    Vector2 PointAt(int point) => path!.points[point].AsVector2();

    void PlaceAt(Vector2 place) => Node.Position = OnMap(place);
}
