namespace Lampway;

// How a soldier walks to its place. It fights nobody on the way, but a stun stops it.
public partial class Soldier
{
    /// <summary>The fewest seconds after which an idle soldier turns round.</summary>
    const int LeastTurnSeconds = 5;

    /// <summary>The most seconds after which an idle soldier turns round.</summary>
    const int MostTurnSeconds = 10;

    public readonly SoldierRallyModule soldierRallyModule = new();

    /// <summary>Finds the way to the soldier's place, but doesn't move the soldier, who walks by itself.</summary>
    public Walker guide = null!;

    bool _isGuided;

    Action Turn => field ??= TurnAround;

    public bool IsMoving() => myState == AI_STATE.RALLY || (myState == AI_STATE.ATTACK && !closeToAttack);

    /// <summary>Sends the soldier to its place at or near that point, even out of a fight.</summary>
    public virtual void SetNewRallyPoint(Vector3 point)
    {
        soldierRallyModule.Rally(point);
        ReleaseTarget();
        if (!isDead)
            ReturnToRallyPoint();
    }

    /// <summary>Stuns the soldier until <see cref="RemoveStun"/> is called. An enemy that it blocks, or goes to block, doesn't walk on.</summary>
    /// <param name="time">Not used.</param>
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

    /// <summary>Takes one step. Returns true if the soldier has arrived.</summary>
    protected virtual bool MoveTo(Vector3 destination)
    {
        var way = destination - Position;
        var step = moveSpeed * World.Clock.Delta;
        var distance = way.Length();
        Node.WorldPosition = distance <= step ? destination : Position + way * (step / distance);
        return distance <= step;
    }

    /// <summary>Sends the soldier to its place. It fights nobody on the way, because it sees no enemies until it is there.</summary>
    void ReturnToRallyPoint()
    {
        myState = AI_STATE.RALLY;
        closeToAttack = false;
        secondaryTarget = false;
        _isGuided = guide.GoTo(soldierRallyModule.rallyPoint.AsVector2());
        ActiveDetectRange(false);
        ShowGait();
    }

    /// <summary>Plays the running, the idle or the stunned clip, whichever fits the soldier's state.</summary>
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
