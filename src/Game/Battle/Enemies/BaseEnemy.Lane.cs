using static Lampway.MapController;

namespace Lampway;

// The enemy's walk along its lane. Distances are measured on the flat map, without depth.
public partial class BaseEnemy
{
    /// <summary>An enemy on its way stands still while any clip but a run plays. After this many seconds it walks on anyway.</summary>
    public const float TIME_TO_UPDATE_DIRECTION = 10;

    /// <summary>The gate where the enemy entered, and the last passed and the next point of its lane.</summary>
    public int gate, currentPoint, nextPoint;

    Vector2 _direction = Vector2.UnitX;
    bool _isReverseMove;
    float _secondsStood;

    public WayPoint? path { get; private set; }

    /// <summary>The direction in which the enemy walks or looks. Its length is 1.</summary>
    public Vector3 direction => new(_direction, 0);

    /// <summary>The position on the map. The local one is faster to read, and equal to the world position, because the pool is at the origin.</summary>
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

    /// <summary>The enemy's position after walking that distance, at most the end of its lane. Ignores that it may be fleeing.</summary>
    public Vector3 GetDistancePosition(float distance)
    {
        if (path == null)
            return Position;

        var place = Place;
        for (var point = nextPoint; point <= LastPoint && distance > 0; point++)
            place = Advance(place, PointAt(point), ref distance);
        return OnMap(place);
    }

    /// <summary>The distance from the enemy to the end of its lane.</summary>
    public float WayLeft => path!.LengthFrom(nextPoint) + Vector2.Distance(Place, PointAt(nextPoint));

    /// <summary>Returns a random place after that point of the lane. A progress of 0.5 is the middle of the stretch; the spread is the deviation.</summary>
    [Kept]
    public Vector3 GetRandomPoint(int point, float progress, float spread)
    {
        var share = progress + RandomUtils.Range(-spread, spread);
        return OnMap(Vector2.Lerp(PointAt(point), PointAt(Math.Min(point + 1, LastPoint)), share < 1 ? share : progress));
    }

    /// <summary>Moves the enemy to that position, with the given point as the last one passed.</summary>
    public void UpdateRandomPoint(int point, Vector3 position)
    {
        currentPoint = point;
        nextPoint = Math.Min(point + 1, LastPoint);
        PlaceAt(position.AsVector2());
        FaceNextPoint();
    }

    /// <summary>Moves the enemy to that position. It continues to the first point after the given one that is still ahead.</summary>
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

    /// <summary>Turns the enemy to the next point of its lane, and makes it run if it is on its way and nothing holds it.</summary>
    protected void FaceNextPoint()
    {
        if (path != null && PointAt(nextPoint) - Place is var way && way != Vector2.Zero)
            _direction = Vector2.Normalize(way);
        _secondsStood = 0;
        if (AIState == AI_STATE.MOVE && !isStun && !isRooting)
            PlayRun();
    }

    /// <summary>Moves the enemy along its lane. Called each tick while nothing holds it. Enemies that cast on their way override this.</summary>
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

    /// <summary>Returns the place that is reached by walking that distance, at most the goal. Subtracts the way to the goal from the distance.</summary>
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
