namespace Lampway;

// Its way to its place by the flag, and what stops it.
public partial class Soldier
{
    /// <summary>While nothing happens it looks the other way after so many seconds.</summary>
    const int LeastTurnSeconds = 5, MostTurnSeconds = 10;

    public readonly SoldierRallyModule soldierRallyModule = new();

    /// <summary>Knows the way to its place, but doesn't take it there: a soldier's steps are its own.</summary>
    public Walker guide = null!;

    bool _isGuided;

    Action Turn => field ??= TurnAround;

    public bool IsMoving() => myState == AI_STATE.RALLY || (myState == AI_STATE.ATTACK && !closeToAttack);

    /// <summary>It leaves any fight for its place near that point.</summary>
    public virtual void SetNewRallyPoint(Vector3 point)
    {
        soldierRallyModule.Rally(point);
        ReleaseTarget();
        if (!isDead)
            ReturnToRallyPoint();
    }

    /// <summary>He keeps his fight: an enemy whom he was on his way to hold waits for him.</summary>
    public override void Stun(float time)
    {
        base.Stun(time);
        ShowGait();
    }

    public override void RemoveStun()
    {
        base.RemoveStun();
        ShowGait();
    }

    protected virtual void ExecuteRallyState()
    {
        if (isStun)
            return;

        var corner = _isGuided ? MapController.OnMap(guide.NextCorner) : soldierRallyModule.rallyPoint;
        Flip(corner.X);
        if (!MoveTo(corner) || guide.WayLeft > 0)
            return;

        myState = AI_STATE.NONE;
        ActiveDetectRange(true);
        PlayIdleAnim();
        TurnLater();
    }

    /// <summary>One step. Answers whether it is there.</summary>
    protected virtual bool MoveTo(Vector3 destination)
    {
        var way = destination - Position;
        var step = moveSpeed * World.Clock.Delta;
        var distance = way.Length();
        Node.WorldPosition = distance <= step ? destination : Position + way * (step / distance);
        return distance <= step;
    }

    /// <summary>No enemy stops it on its way: it sees nobody until it is there.</summary>
    void ReturnToRallyPoint()
    {
        myState = AI_STATE.RALLY;
        closeToAttack = false;
        secondaryTarget = false;
        _isGuided = guide.GoTo(soldierRallyModule.rallyPoint.AsVector2());
        ActiveDetectRange(false);
        ShowGait();
    }

    /// <summary>It runs or stands, as its state has it.</summary>
    void ShowGait()
    {
        if (isDead)
            return;

        if (isStun || !IsMoving())
            PlayIdleAnim();
        else
            KeepPlaying(clips.run);
    }

    void TurnLater() => InvokeProxy.Iinvoke.Invoke(this, Turn, World.Looks.Next(LeastTurnSeconds, MostTurnSeconds + 1));

    void TurnAround()
    {
        if (myState != AI_STATE.NONE)
            return;

        if (!isStun && Opponent == null)
            SetFlip(!isFlip);
        TurnLater();
    }
}
