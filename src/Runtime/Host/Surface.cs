namespace Runtime;

/// <summary>Where a <see cref="Player"/> taps and drags: on the screen's widgets, or in the world that a camera shows.</summary>
public sealed class Surface
{
    const float PatienceSeconds = 3, ScrollSeconds = .1f;

    /// <summary>How long the finger rests after it has scrolled to something, so that the list stops there when it lifts.</summary>
    const float RestSeconds = .1f;

    /// <summary>About how long a tap lasts, like a person's, so that tests notice if the game misses one because of what happens meanwhile.</summary>
    const float ClickSeconds = .08f;

    /// <summary>How many screen units something may move per tick and still be tapped at once.</summary>
    const float Steady = 4;

    readonly Player _player;
    readonly bool _isMap;

    internal Surface(Player player, bool isMap)
    {
        _player = player;
        _isMap = isMap;
    }

    /// <summary>The camera that shows the world. By default, the front-most active one, if possible one that doesn't only serve a canvas.</summary>
    public Camera? Camera
    {
        get => field.Exists() ? field : Sight.WorldCamera(World);
        set;
    }

    World World => _player.World;

    /// <summary>True if something with this name or path is shown on this surface, even if it is out of view.</summary>
    public bool Holds(string name) => Named(name).Count > 0;

    /// <summary>Taps the middle of the thing with this name or path. Scrolls to it if necessary. Throws if that isn't possible within 3 s.</summary>
    public void Tap(string name, int times = 1)
    {
        for (var i = 0; i < times; i++)
            Click(Await(name));
    }

    /// <summary>Taps a place: in screen units or, on the map, in world units. On the map, waits until no widget covers it, and throws after 3 s.</summary>
    public void Tap(float x, float y) => Click(AwaitPlace(new Vector2(x, y)));

    /// <summary>Drags from one place to another. Lifts the finger on arrival, so that a list keeps moving.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds)
    {
        var (start, end) = (AwaitPlace(from), ToScreen(to));
        Press(start);
        Move(start, end, seconds);
        Release(end);
    }

    List<Sight> Named(string name) => Sight.Named(World, name, _isMap ? Camera : null, widgets: !_isMap);

    Vector2 ToScreen(Vector2 place) =>
        _isMap ? (Camera ?? throw _player.Failure("No camera shows the map")).ToScreen(new Vector3(place, 0)) : place;

    Vector2 AwaitPlace(Vector2 place)
    {
        for (var ticks = 0; ; ticks++)
        {
            var screen = ToScreen(place);
            var front = _isMap ? World.Taps.FrontAt(screen)?.Image.Node : null;
            var isCovered = front != null && Sight.Of(front, null) is not { IsWidget: false };
            if (IsOnScreen(screen) && !isCovered)
                return screen;
            if (ticks >= Player.TicksIn(PatienceSeconds))
                throw _player.Failure($"The place {place.X}, {place.Y} is {(isCovered ? $"covered by {front}" : "off the screen")}");
            _player.Tick();
        }
    }

    Vector2 Await(string name)
    {
        var giveUp = World.Clock.RealNow + PatienceSeconds;
        Vector2? before = null;
        while (true)
        {
            // If several things have this name, takes the first that can be reached, for example the "close" button of the popup in front.
            var sights = Named(name);
            var reachable = sights.FindIndex(sight => Obstacle(Hiding(sight)?.Area ?? sight) == null);
            var isLate = World.Clock.RealNow >= giveUp;
            var hiding = reachable < 0 ? null : Hiding(sights[reachable]);
            Vector2? place = reachable < 0 || hiding != null ? null : sights[reachable].MiddleOnScreen;
            if (place is { } now && (isLate || (before is { } then && Vector2.Distance(now, then) < Steady)))
                return now;
            if (isLate)
            {
                var why = sights.Count == 0 ? "is not shown" : hiding != null ? "can't be scrolled into view" : Obstacle(sights[0]);
                throw _player.Failure($"'{name}' {why}");
            }

            before = place;
            if (hiding is var (area, hidden))
                Scroll(area, hidden);
            _player.Tick();
        }
    }

    /// <summary>The reason why a tap at the middle of a thing wouldn't reach it; null if it would.</summary>
    string? Obstacle(Sight sight)
    {
        var node = sight.Node;
        if (!sight.IsWidget && sight.Camera == null)
            return "is shown by no camera";
        if (!IsOnScreen(sight.MiddleOnScreen))
            return "is off the screen";
        if (node.GetAbove<ScrollArea>() is { IsFlying: true })
            return "is scrolling past too fast";
        if (World.Taps.FrontAt(sight.MiddleOnScreen)?.Image.Node is not { } front)
            return sight.IsWidget ? "takes no taps" : null;
        if (front.IsAtOrBelow(node))
            return null;
        if (!node.IsAtOrBelow(front))
            return $"is covered by {front}";

        // Tapping a label means tapping the button that it is on.
        return Hit.HandlerAbove(node) == Hit.HandlerAbove(front) && sight.Surroundings.TakesTaps ? null : "takes no taps";
    }

    /// <summary>The outermost scroll area that hides the middle of a thing, and the place to scroll into view. Null if none hides it.</summary>
    static (Sight Area, Vector2 Hidden)? Hiding(Sight sight)
    {
        (Sight, Vector2)? hiding = null;
        var place = sight.Middle;
        for (var area = sight.Node.Parent?.GetAbove<ScrollArea>(); area != null; area = area.Outer)
        {
            if (area.IsActive && !area.View.Contains(area.Node.ToLocal(place)) && Sight.Of(area.Node, sight.Camera) is { } seen)
            {
                hiding = (seen, place);
                place = seen.Middle;
            }
        }
        return hiding;
    }

    void Scroll(Sight area, Vector2 hidden)
    {
        var scroll = area.Node.Get<ScrollArea>()!;
        var start = area.MiddleOnScreen;
        var way = (start - area.ToScreen(hidden)) * scroll.Axes;
        if (!scroll.draggable || way.Length() < Taps.DragDistance)
            return;

        var end = start + way + Vector2.Normalize(way) * Taps.DragDistance;
        Press(start);
        Move(start, end, ScrollSeconds);
        _player.Step(RestSeconds);
        Release(end);
    }

    bool IsOnScreen(Vector2 place) => new Rect(Vector2.Zero, World.Screen.Size).Contains(place);

    void Click(Vector2 place)
    {
        Press(place);
        _player.Step(ClickSeconds);
        Release(place);
    }

    void Press(Vector2 place)
    {
        World.Input.Press(place);
        _player.Tick();
    }

    void Move(Vector2 from, Vector2 to, float seconds)
    {
        var ticks = Math.Max(1, Player.TicksIn(seconds));
        for (var i = 1; i <= ticks; i++)
        {
            World.Input.MoveTo(Vector2.Lerp(from, to, (float)i / ticks));
            _player.Tick();
        }
    }

    void Release(Vector2 place)
    {
        World.Input.Release(place);
        _player.Tick();
    }
}
