namespace Lampway;

/// <summary>A shot that flies in an arc, which is fixed at the start.</summary>
public abstract class ThrownBullet : FlyingBullet
{
    /// <summary>From how far a shot <see cref="Touches"/> units of the smallest size, in world units. Larger ones from farther away.</summary>
    const float Reach = 0.35f;

    /// <summary>The flying picture. Its node is turned, together with its child nodes.</summary>
    public Sprite myRender = null!;

    /// <summary>The larger this is, the higher the arc.</summary>
    public float gravityScale = 1;

    /// <summary>How fast the picture tumbles, in degrees per second. With 0, it points in the direction of flight.</summary>
    public float spin;

    /// <summary>The shot's shadow, which moves to where the shot will land.</summary>
    public Node? shadow;

    Parabola _arc;
    Vector3 _groundAtStart;

    /// <summary>Where the shot will land, unless it hits something or is stopped before.</summary>
    public Vector3 Destination => _arc.End;

    protected float SecondsFlown { get; private set; }
    protected float SecondsLeft => _arc.Seconds - SecondsFlown;

    /// <summary>Lets a flying shot land where it is now.</summary>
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

    /// <summary>True if the shot is near enough to hit a living unit. Units that are hidden from others can't be hit.</summary>
    /// <param name="middle">The point of the unit that counts: the middle of its body, or its feet.</param>
    protected bool Touches(BaseUnit unit, Vector3 middle) => !unit.isDead && unit.Node.Layer != LayerConstants.DEFAULT
        && MathUtils.IsInCircleRange(Node.WorldPosition, middle, Reach * Math.Max(UnitSizeConstants.GetUnitSize(unit.mySize) / UnitSizeConstants.TINY, 1));

    void Place()
    {
        Node.WorldPosition = _arc.GetPosition(SecondsFlown);
        myRender.Node.Angle = spin == 0 ? MathUtils.AngleOf(_arc.GetDirection(SecondsFlown).AsVector2()) : float.CopySign(spin * SecondsFlown, _arc.Start.X - _arc.End.X);
        shadow?.WorldPosition = Vector3.Lerp(_groundAtStart, Destination, _arc.Progress(SecondsFlown));
    }
}
