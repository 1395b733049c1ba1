namespace Runtime;

/// <summary>Passes the player's touches, wheel turns and typing to the widgets.</summary>
public sealed class Taps(World world)
{
    /// <summary>How far a touch inside a scroll area must move to become a drag, in screen units.</summary>
    internal const float DragDistance = 12;

    // Looking for what is under the pointer sorts all widgets. So while the pointer rests, that is only done every `LookEverySeconds`, and if
    // there is nothing to press, no longer than for `LookForSeconds`.
    const double LookEverySeconds = .1, LookForSeconds = 2;

    // The handlers of the object under the pointer. During a touch, those of the object where it began, or none if it scrolls or stops a list.
    readonly List<TapHandler> _handlers = [];
    Node? _handling;
    Hit? _pressed;
    Vector2 _pressedAt;
    bool _mayBecomeDrag;
    ScrollArea? _dragged;
    TextInput? _typedThisTick;
    double _lastStirred, _lastLooked;

    /// <summary>The text input in which the player types, until the end of the tick in which they stop; null if there is none.</summary>
    public TextInput? Focus => Typing ?? _typedThisTick;

    internal TextInput? Typing { get; set; }

    /// <summary>Fills the list with all images that block taps at this place on the screen, the front-most first.</summary>
    /// <param name="only">The canvas whose images count; null for all.</param>
    public void At(Vector2 screen, List<Image> into, Canvas? only = null)
    {
        into.Clear();
        var shown = Widgets();
        for (var i = shown.Length - 1; i >= 0; i--)
        {
            if (Hit.On(shown[i], screen) is { Image: var image } && (only == null || image.Node.IsAtOrBelow(only.Node)) && !into.Contains(image))
                into.Add(image);
        }
    }

    /// <summary>True if a touch belongs to a widget, not to the battle: it began on one, or the mouse is over one without being pressed.</summary>
    public bool Owns(Touch touch) =>
        touch == world.Input.Primary && (touch.IsDown || touch.WentUp) ? _pressed != null : FrontAt(world.Input.Primary.Place) != null;

    internal void Deliver()
    {
        // A window arranges its widgets once more for each frame. Doing it here, too, keeps a game without a window the same.
        world.Layout.Step();

        var input = world.Input;
        var touch = input.Primary;
        _typedThisTick = Typing is { IsUntouched: false } ? Typing : null;
        Typing?.TakeKeys(input);
        if (touch.WentDown)
            Press(touch);
        else if (touch.IsDown || touch.WentUp)
            Follow(touch);
        else
            Hover(touch, input.Wheel, input.WheelAside);
        world.AfterCallback();
    }

    internal Hit? FrontAt(Vector2 screen)
    {
        var shown = Widgets();
        for (var i = shown.Length - 1; i >= 0; i--)
        {
            if (Hit.On(shown[i], screen) is { } hit)
                return hit;
        }
        return null;
    }

    ReadOnlySpan<Shown> Widgets()
    {
        world.Layout.Step();
        return world.DrawOrder.BackToFront(canvasesOnly: true);
    }

    void Press(Touch touch)
    {
        _pressed = FrontAt(touch.Place);
        _pressedAt = touch.Place;
        _mayBecomeDrag = true;
        var node = _pressed?.Image.Node;

        // Catching a fast-moving list should only stop it, not press the row that happens to be there.
        PointAt(ScrollArea.CatchAbove(node) ? null : Hit.HandlerAbove(node));
        if (Typing?.Node != _handling)
            Typing?.End();
        foreach (var handler in _handlers)
        {
            if (handler.IsActive)
                handler.Hold(touch);
        }
    }

    void Follow(Touch touch)
    {
        _lastStirred = world.Clock.RealNow;
        if (_pressed is not { } pressed)
            return;

        if (_dragged != null)
            _dragged.Drag(pressed.Travel(_dragged.Node, touch.Place, touch.Moved));
        else if (_mayBecomeDrag && Vector2.Distance(touch.Place, _pressedAt) >= DragDistance)
            BeginDrag(pressed, touch.Place - _pressedAt);

        var isOver = _handling != null && !world.IsSuspended && Hit.HandlerAbove(FrontAt(touch.Place)?.Image.Node) == _handling;
        foreach (var handler in _handlers)
        {
            handler.PointAt(isOver && handler.IsHeld);
            if (handler.IsHeld && handler.IsActive && touch.Moved != Vector2.Zero)
                handler.Dragged(touch);
            if (touch.WentUp)
                handler.Release(touch);
        }
        if (touch.WentUp)
        {
            _dragged?.EndDrag();
            _dragged = null;
        }
    }

    void BeginDrag(Hit pressed, Vector2 travel)
    {
        _mayBecomeDrag = false;
        var axis = Math.Abs(travel.X) > Math.Abs(travel.Y) ? 0 : 1;
        if (world.IsSuspended || ScrollArea.Above(pressed.Image.Node, axis) is not { } area)
            return;

        foreach (var handler in _handlers)
        {
            if (handler.IsHeld && handler.KeepsDrag(area.Scrolls(axis)))
                return;
        }
        PointAt(null);
        _dragged = area;
        area.BeginDrag();
        area.Drag(pressed.Travel(area.Node, _pressedAt + travel, travel - Vector2.Normalize(travel) * DragDistance));
    }

    void Hover(Touch pointer, float wheel, float aside)
    {
        _pressed = null;
        var now = world.Clock.RealNow;
        var isStirred = pointer.Moved != Vector2.Zero || wheel != 0 || aside != 0;
        if (isStirred)
            _lastStirred = now;
        if (!isStirred && (now - _lastLooked < LookEverySeconds || (_handling == null && now - _lastStirred > LookForSeconds)))
            return;

        _lastLooked = now;
        var node = world.IsSuspended ? null : FrontAt(pointer.Place)?.Image.Node;
        PointAt(Hit.HandlerAbove(node));
        if (wheel != 0)
            ScrollArea.Above(node, axis: 1)?.TurnWheel(wheel, axis: 1);
        if (aside != 0 && ScrollArea.Above(node, axis: 0) is { Room.X: > 0 } row)
            row.TurnWheel(-aside, axis: 0);
    }

    /// <summary>Ends pointing at the current handlers, and points at those of this object instead.</summary>
    void PointAt(Node? node)
    {
        foreach (var handler in _handlers)
        {
            if (handler.Node != node)
                handler.LetGo();
        }
        _handlers.Clear();
        _handling = node;
        foreach (var component in node == null ? [] : node.ComponentSpan)
        {
            if (component is TapHandler { IsActive: true } handler)
            {
                _handlers.Add(handler);
                handler.PointAt(true);
            }
        }
    }
}
