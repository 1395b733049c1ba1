namespace Lampway.Tests;

/// <summary>
/// Simulates a player who doesn't look at the screen: clicks anywhere, drags, turns the wheel, resizes the window, quits and comes back. The same seed
/// does the same.
/// </summary>
/// <param name="restart">Ends the game, and starts it again with its stored data.</param>
public sealed class RandomClicker(int seed, BlindHost host, Action restart)
{
    const float TickSeconds = 1 / 30f;

    static readonly Vector2[] Windows = [new(1280, 720), new(1120, 630), new(1680, 720), new(1120, 840)];

    readonly Random _random = new(seed);
    Vector2 _hand;

    /// <summary>How often the game was started again.</summary>
    public int Restarts { get; private set; }

    static World World => World.Current;

    public void Play(float seconds)
    {
        for (var end = World.Clock.RealNow + seconds; World.Clock.RealNow < end;)
        {
            var left = end - World.Clock.RealNow;
            var restarts = Restarts;
            DoSomething();
            if (Restarts > restarts)
                end = World.Clock.RealNow + left;   // the clock of a new world starts at 0
        }
    }

    void DoSomething()
    {
        switch (_random.Next(1000))
        {
            case < 400: Click(Anywhere()); break;
            case < 600: Click(_hand); break;
            case < 800: Click(SomeWidget()); break;
            case < 880: Drag(Anywhere()); break;
            case < 920: World.Input.TurnWheel(_random.Next(-3, 4)); break;
            case < 950: Press(Key.Escape); break;
            case < 995: Wait(_random.NextSingle() * 8); break;
            case < 998: host.ScreenSize = Windows[_random.Next(Windows.Length)]; break;
            default: host.Quit(); break;
        }
        Wait(.1f + _random.NextSingle() * .8f);
        if (host.Requests.Remove("Quit"))
        {
            Restarts++;
            restart();
        }
    }

    Vector2 Anywhere() => World.Screen.Size * new Vector2(_random.NextSingle(), _random.NextSingle());

    /// <summary>Returns the place of something that looks like a button, even if it can't be pressed.</summary>
    Vector2 SomeWidget()
    {
        List<Pressable> widgets = [];
        List<Vector2> places = [];
        foreach (var root in World.Roots)
        {
            root.GetAll(widgets);
            places.AddRange(widgets.Where(widget => widget.IsActive && widget.Node.Get<Box>() != null)
                .Select(widget => widget.Node.Get<Box>()!.WorldArea.Centre)
                .Where(new Rect(Vector2.Zero, World.Screen.Size).Contains));
        }
        return places is [] ? Anywhere() : places[_random.Next(places.Count)];
    }

    void Click(Vector2 place)
    {
        _hand = place;
        World.Input.Press(place);
        Wait(.07f);
        World.Input.Release(place);
    }

    void Drag(Vector2 to)
    {
        World.Input.Press(_hand);
        for (var i = 1; i <= 5; i++)
        {
            World.Input.MoveTo(Vector2.Lerp(_hand, to, i / 5f));
            Wait(TickSeconds);
        }
        World.Input.Release(_hand = to);
    }

    void Press(Key key)
    {
        World.Input.Press(key);
        Wait(TickSeconds);
        World.Input.Release(key);
    }

    static void Wait(float seconds)
    {
        for (var end = World.Clock.RealNow + seconds; World.Clock.RealNow < end;)
            World.Step(TickSeconds);
    }
}
