namespace Lampway;

/// <summary>Shows on the ground where an aimed skill or power-up would strike, with a ring for each unit that it would reach.</summary>
public abstract class AimCircle : ListSensor
{
    const float FadeSeconds = .12f;

    public Color refusedColor;
    public Group look = null!;
    public Sprite disc = null!;
    public Node cross = null!;
    public FootRings feet = null!;

    Vector2? _pointer;
    bool _isOnMap;

    protected abstract bool IsOver { get; }

    public override void Step()
    {
        var isSeen = Watch();
        NameVictims();
        look.alpha = Math.Clamp(look.alpha + (isSeen ? 1 : -1) * World.Clock.RealDelta / FadeSeconds, 0, 1);
        if (IsOver && look.alpha == 0)
            Node.Active = false;
    }

    public abstract void Leave();

    /// <summary>Updates the circle for this tick. Returns false while the circle should be hidden.</summary>
    protected abstract bool Watch();

    protected abstract void Point(Vector3 point);

    protected abstract void NameVictims();

    protected void Appear(float radius)
    {
        _pointer = null;
        Node.Active = true;
        look.alpha = 0;
        disc.Node.Scale = new(radius);
    }

    /// <summary>Aims at the ground under the pointer. Returns false while the pointer is outside the window or busy with a control.</summary>
    protected bool FollowPointer()
    {
        // What is under the pointer is looked up only when the pointer has moved or was pressed, because this sorts all widgets.
        var touch = World.Input.Primary;
        if (touch.Place != _pointer || touch.WentDown)
        {
            _pointer = touch.Place;
            _isOnMap = new Rect(Vector2.Zero, World.Screen.Size).Contains(touch.Place) && !World.Taps.Owns(touch);
        }
        if (_isOnMap)
            Point(CameraController.Instance.GroundAt(touch.Place));
        return _isOnMap;
    }

    protected void Show(bool isAccepted, Color color)
    {
        feet.color = disc.color = isAccepted ? color : refusedColor;
        cross.Active = !isAccepted;
        feet.enabled = isAccepted;
    }
}
