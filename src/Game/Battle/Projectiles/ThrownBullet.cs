namespace Lampway;

/// <summary>Flies an arc that is settled when it leaves, and comes down on time at any speed of the game.</summary>
public abstract class ThrownBullet : FlyingBullet
{
    /// <summary>How near to the middle of a goblin is a hit. Larger units are hit from farther off.</summary>
    const float Reach = 0.35f;

    /// <summary>What flies; its object is turned, and all below it.</summary>
    public Sprite myRender = null!;

    /// <summary>The more, the higher its arc.</summary>
    public float gravityScale = 1;

    /// <summary>Degrees a second by which it tumbles. With 0 it points along its way.</summary>
    public float spin;

    /// <summary>Runs along the ground below it.</summary>
    public Node? shadow;

    Parabola _arc;
    Vector3 _groundAtStart;

    /// <summary>Where it comes down.</summary>
    public Vector3 Destination => _arc.End;

    protected float SecondsFlown { get; private set; }
    protected float SecondsLeft => _arc.Seconds - SecondsFlown;

    /// <summary>It lands where it is now, unless it has hit or landed already.</summary>
    public void StopMotion()
    {
        if (!IsFlying)
            return;

        IsFlying = false;
        Node.WorldPosition = OnGround(Node.WorldPosition);
        shadow?.Active = false;
        Land();
    }

    /// <summary>From where it lies.</summary>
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

    /// <summary>At each place on its way, the last one too.</summary>
    protected virtual void Pass() { }

    protected abstract void Land();

    /// <summary>Whether it touches a unit whose middle is at that place. Nothing touches one that hides from all sensors.</summary>
    protected bool Touches(BaseUnit unit, Vector3 middle) => !unit.isDead && unit.Node.Layer != LayerConstants.DEFAULT
        && MathUtils.IsInCircleRange(Node.WorldPosition, middle, Reach * Math.Max(UnitSizeConstants.GetUnitSize(unit.mySize) / UnitSizeConstants.TINY, 1));

    void Place()
    {
        Node.WorldPosition = _arc.GetPosition(SecondsFlown);
        myRender.Node.Angle = spin == 0 ? MathUtils.AngleOf(_arc.GetDirection(SecondsFlown).AsVector2()) : float.CopySign(spin * SecondsFlown, _arc.Start.X - _arc.End.X);
        shadow?.WorldPosition = Vector3.Lerp(_groundAtStart, Destination, _arc.Progress(SecondsFlown));
    }
}
