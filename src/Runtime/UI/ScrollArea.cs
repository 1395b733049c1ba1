namespace Runtime;

/// <summary>Shows as much of its content as fits, at first the top left. The rest can be scrolled into view.</summary>
public class ScrollArea : Component, ISurrounds, IArranges
{
    const float UnitsPerNotch = 100, WheelSeconds = .22f;

    /// <summary>The speed, in screen units per second, above which a press on the content stops it, but presses no widget.</summary>
    const float CatchSpeed = 150;

    public bool horizontal, vertical = true;

    /// <summary>If true, the player can scroll it by dragging the content or the thumb, or with the wheel.</summary>
    public bool draggable = true;

    /// <summary>The child of this object that scrolls. If it is null or isn't a child of this object, a new one is made.</summary>
    public Node? content;

    /// <summary>A handle that shows where and how much of the content is visible, and can be dragged. Hidden while everything is visible.</summary>
    public Box? thumb;

    Vector2 _toldShift;
    Vector2? _placedOffset;

    public event Action? onScroll, onDragEnd;

    // The child that scrolls. A new one if `content` isn't a child: a template may have set another object with that name.
    public Node Content => content.Exists() && content.Parent == Node ? content : content = NewContent();

    /// <summary>Where the view is on the content: 0,0 is at its bottom left, 1,1 at its top right. Setting it jumps there.</summary>
    public Vector2 Place
    {
        get => new(Room.X > 0 ? -Motion.Shift.X / Room.X : 0, Room.Y > 0 ? 1 - Motion.Shift.Y / Room.Y : 1);
        set
        {
            LayOut();
            JumpTo(new Vector2(-value.X, 1 - value.Y) * Room);
        }
    }

    /// <summary>True if there is anything to scroll.</summary>
    public bool HasMore => Room != Vector2.Zero;

    /// <summary>The speed of the pointer that drags the content or, afterwards, of the content that slides on, in screen units per second.</summary>
    public Vector2 Velocity
    {
        get => Motion.Velocity;
        set => Motion.Velocity = value * Axes;
    }

    internal ScrollMotion Motion { get; } = new();

    /// <summary>How far the content can be scrolled from one end to the other, in screen units.</summary>
    internal Vector2 Room => Motion.Limits.Size;

    /// <summary>1 for each axis along which it scrolls, otherwise 0.</summary>
    internal Vector2 Axes => new(Scrolls(0) ? 1 : 0, Scrolls(1) ? 1 : 0);

    internal Rect View => Box.AreaOf(Node);

    public override void Created()
    {
        // Also lets the player drag at gaps between the widgets of the content.
        (Node.Get<Image>() ?? Node.Add<Image>()).blocksTaps = true;
        if (thumb != null)
            (thumb.Node.Get<ScrollThumb>() ?? thumb.Node.Add<ScrollThumb>()).area = this;
    }

    public override void Activated() => World.Layout.Add(this);

    public override void Step()
    {
        Motion.Step(World.Clock.RealDelta);
        Show();
        thumb?.Node.Active = HasMore;
    }

    public override void Deactivated()
    {
        EndDrag();
        Motion.JumpTo(Motion.Goal ?? Motion.Shift);
    }

    public override void Suspended(bool suspended)
    {
        if (suspended)
            EndDrag();
    }

    /// <summary>The area round an object that takes a drag along x (0) or y (1): preferably one that can scroll that way, or at all.</summary>
    internal static ScrollArea? Above(Node? node, int axis)
    {
        ScrollArea? best = null;
        for (var area = node?.GetAbove<ScrollArea>(); area != null; area = area.Outer)
        {
            if (area is { IsActive: true, draggable: true } && (best == null || Fitness(area) > Fitness(best)))
                best = area;
        }
        return best;

        int Fitness(ScrollArea area) => area.Room[axis] > 0 ? 2 : area.Room != Vector2.Zero ? 1 : 0;
    }

    /// <summary>Stops thrown content in all scroll areas round a pressed object. True if some was so fast that no widget is pressed.</summary>
    internal static bool CatchAbove(Node? node)
    {
        var wasFlying = false;
        for (var area = node?.GetAbove<ScrollArea>(); area != null; area = area.Outer)
        {
            wasFlying |= area.IsFlying;
            area.Velocity = Vector2.Zero;
        }
        return wasFlying;
    }

    internal ScrollArea? Outer => Node.Parent?.GetAbove<ScrollArea>();

    internal bool IsFlying => Velocity.Length() > CatchSpeed;

    internal virtual bool Scrolls(int axis) => axis == 0 ? horizontal : vertical;

    /// <summary>Starts a drag, which ends all other scrolling.</summary>
    internal void BeginDrag()
    {
        World.Tweens.Stop(this);
        Motion.Hold();
    }

    internal void Drag(Vector2 by)
    {
        if (Motion.IsHeld)
            Motion.Pull(by * Axes, World.Clock.RealDelta);
    }

    internal void EndDrag()
    {
        if (!Motion.IsHeld)
            return;

        Motion.LetGo();
        Thrown();
        World.Guard(this, onDragEnd);
    }

    /// <summary>Scrolls with the wheel. An area that only scrolls sideways follows an ordinary wheel, too.</summary>
    /// <param name="notches">Above 0 towards the top or left.</param>
    /// <param name="axis">1 for an ordinary wheel, 0 for a sideways one.</param>
    internal virtual void TurnWheel(float notches, int axis)
    {
        var way = axis == 1 && Room.Y > 0 ? -Vector2.UnitY : Vector2.UnitX;
        Motion.GlideTo((Motion.Goal ?? Motion.Shift) + way * notches * UnitsPerNotch, WheelSeconds);
    }

    internal virtual void JumpTo(Vector2 shift)
    {
        Motion.JumpTo(shift);
        Show();
    }

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Cut = below.Cut.Within(View.Through(Node.ToWorld));
        return true;
    }

    bool IArranges.Arrange()
    {
        Arrange();
        return false;
    }

    private protected virtual void Thrown() { }

    /// <summary>Called when the content may have moved, before listeners are told.</summary>
    private protected virtual void Moved() { }

    /// <summary>Updates at once how far the content can be scrolled, without waiting until all widgets are arranged again.</summary>
    private protected void LayOut()
    {
        _ = Content;
        World.Layout.Now(Node);
        Arrange();
    }

    private protected void Show()
    {
        Arrange();
        Moved();
        if (_toldShift == Motion.Shift)
            return;

        _toldShift = Motion.Shift;
        World.Guard(this, onScroll);
    }

    Node NewContent()
    {
        var box = new Node(nameof(content), Node) { Index = 0 }.Add<Box>();
        (box.anchorMin, box.anchorMax) = (new Vector2(0, Scrolls(1) ? 1 : 0), new Vector2(Scrolls(0) ? 0 : 1, 1));
        return box.Node;
    }

    void Arrange()
    {
        if (!content.Exists() || content.Parent != Node)
            return;

        var view = View;
        var area = Box.AreaOf(content);
        var box = content.Get<Box>();
        var (min, max) = (area.Min * content.Scale, area.Max * content.Scale);
        var room = Vector2.Max(Vector2.Zero, max - min - view.Size) * Axes;
        Motion.Limits = new Rect(-room.X, 0, 0, room.Y);

        // If code has moved the content itself, that counts as scrolling.
        Motion.Shift += (Offset() - _placedOffset ?? Vector2.Zero) * Axes;

        var wanted = new Vector2(view.Min.X - min.X, view.Max.Y - max.Y) + Motion.Shift;
        var place = new Vector3(Scrolls(0) ? wanted.X : content.Position.X, Scrolls(1) ? wanted.Y : content.Position.Y, content.Position.Z);
        if (place != content.Position)
            content.Position = place;
        _placedOffset = Offset();
        thumb?.Node.Get<ScrollThumb>()?.Follow();

        Vector2 Offset() => box?.offset ?? content.Position.AsVector2();
    }
}
