using static Lampway.MapController;

namespace Lampway;

// Its way along a lane. Distances count in the plane; depth only follows from height.
public partial class BaseEnemy
{
    /// <summary>It stands while any other clip than a run plays, but no longer than so many seconds.</summary>
    public const float TIME_TO_UPDATE_DIRECTION = 10;

    /// <summary>The road that it came by, and the points of its lane that it passed last and walks to.</summary>
    public int gate, currentPoint, nextPoint;

    Vector2 _direction = Vector2.UnitX;
    bool _isReverseMove;
    float _secondsStood;

    public WayPoint? path { get; private set; }

    /// <summary>Where it is heading, of length 1.</summary>
    public Vector3 direction => new(_direction, 0);

    /// <summary>The pool stands at the origin, so the hottest code of the game can do without world places.</summary>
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

    /// <summary>So much farther on its way to the gate, or where that ends. Nobody foresees how far it flees.</summary>
    public Vector3 GetDistancePosition(float distance)
    {
        if (path == null)
            return Position;

        var place = Place;
        for (var point = nextPoint; point <= LastPoint && distance > 0; point++)
            place = Advance(place, PointAt(point), ref distance);
        return OnMap(place);
    }

    /// <summary>From where it is to the end of its lane.</summary>
    public float WayLeft => path!.LengthFrom(nextPoint) + Vector2.Distance(Place, PointAt(nextPoint));

    /// <summary>On the stretch after that point, at that share of it, give or take the spread.</summary>
    [Kept]
    public Vector3 GetRandomPoint(int point, float progress, float spread)
    {
        var share = progress + RandomUtils.Range(-spread, spread);
        return OnMap(Vector2.Lerp(PointAt(point), PointAt(Math.Min(point + 1, LastPoint)), share < 1 ? share : progress));
    }

    /// <summary>Goes on from there, to the point after that one.</summary>
    public void UpdateRandomPoint(int point, Vector3 position)
    {
        currentPoint = point;
        nextPoint = Math.Min(point + 1, LastPoint);
        PlaceAt(position.AsVector2());
        FaceNextPoint();
    }

    /// <summary>Goes on from there, to the first point after that one which still lies ahead.</summary>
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

    /// <summary>Turns round on the spot. It flees no farther than to where it entered the map.</summary>
    public void SetReverseMove(bool isReverse)
    {
        if (path == null || isDead || isReverse == _isReverseMove)
            return;

        _isReverseMove = isReverse;
        HeadFor(isReverse ? nextPoint - 1 : nextPoint + 1);
    }

    /// <summary>Back to where it entered the map, rid of its blocker and of all effects.</summary>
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

    /// <summary>It walks on, if nothing holds it.</summary>
    protected void FaceNextPoint()
    {
        if (path != null && PointAt(nextPoint) - Place is var way && way != Vector2.Zero)
            _direction = Vector2.Normalize(way);
        _secondsStood = 0;
        if (AIState == AI_STATE.MOVE && !isStun && !isRooting)
            PlayRun();
    }

    /// <summary>Each tick on its way, unless it is stunned or rooted. One that also casts there tries <see cref="TryBeginSkill"/> first.</summary>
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

        // What is left of a step at a point is walked beyond it, or it would limp from point to point.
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

    /// <summary>Towards the goal and no farther, using up the distance.</summary>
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
