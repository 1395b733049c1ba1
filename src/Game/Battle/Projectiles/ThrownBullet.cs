namespace Lampway;

/// <summary>A shot that flies in an arc. The arc is fixed at the start, and takes the same time at any game speed.</summary>
public abstract class ThrownBullet : FlyingBullet
{
    /// <summary>How near to the middle of a goblin the shot must come to hit it, in world units. Larger units are hit from farther away.</summary>
    const float Reach = 0.35f;

    /// <summary>The flying picture. Its object is turned, together with everything below it.</summary>
    public Sprite myRender = null!;

    /// <summary>The larger this is, the higher the arc.</summary>
    public float gravityScale = 1;

    /// <summary>How fast the picture tumbles, in degrees per second. With 0, it points in the direction of flight.</summary>
    public float spin;

    /// <summary>A node that moves along the ground below the shot.</summary>
    public Node? shadow;

    Parabola _arc;
    Vector3 _groundAtStart;

    /// <summary>Where the shot will land.</summary>
    public Vector3 Destination => _arc.End;

    protected float SecondsFlown { get; private set; }
    protected float SecondsLeft => _arc.Seconds - SecondsFlown;

    /// <summary>Lets the shot land where it is now, unless its flight is already over.</summary>
    public void StopMotion()
    {
        if (!IsFlying)
            return;

        IsFlying = false;
        Node.WorldPosition = OnGround(Node.WorldPosition);
        shadow?.Active = false;
        Land();
    }

    /// <summary>Starts the flight from the shot's current place.</summary>
    protected void Throw(Vector3 destination, float timeFly)
    {
        _arc = new(Node.WorldPosition, destination, Math.Max(timeFly, 0), -World.Contacts.Gravity * gravityScale);
        _groundAtStart = Shooter?.Position ?? _arc.Start;
        SecondsFlown = 0;
        Node.Angle = 0;
        IsFlying = true;
        myRender.Node.Active = true;
        shadow?.Active = true;
        Place();
    }

    protected sealed override void Fly(float seconds)
    {
        SecondsFlown = Math.Min(SecondsFlown + seconds, _arc.Seconds);
        Place();
        Pass();
        if (SecondsLeft <= 0)
            StopMotion();
    }

    /// <summary>Called at each new place during the flight, including the last one.</summary>
    protected virtual void Pass() { }

    protected abstract void Land();

    /// <summary>True if the shot touches a unit whose middle is at that place. Units that are hidden from others can't be touched.</summary>
    protected bool Touches(BaseUnit unit, Vector3 middle) => !unit.isDead && unit.Node.Layer != LayerConstants.DEFAULT
        && MathUtils.IsInCircleRange(Node.WorldPosition, middle, Reach * Math.Max(UnitSizeConstants.GetUnitSize(unit.mySize) / UnitSizeConstants.TINY, 1));

    void Place()
    {
        Node.WorldPosition = _arc.GetPosition(SecondsFlown);
        myRender.Node.Angle = spin == 0 ? MathUtils.AngleOf(_arc.GetDirection(SecondsFlown).AsVector2()) : float.CopySign(spin * SecondsFlown, _arc.Start.X - _arc.End.X);
        shadow?.WorldPosition = Vector3.Lerp(_groundAtStart, Destination, _arc.Progress(SecondsFlown));
    }
}
