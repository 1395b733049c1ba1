using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>One running game, with its objects, its time and the state of all services. Only one thread at a time may use it.</summary>
public sealed class World : IDisposable
{
    const double LongestTickSeconds = 1.0 / 30;

    [ThreadStatic] static World? _current;

    readonly SceneLoads _loads;
    readonly HashSet<string> _reported = [];
    int _lastId;
    long _lastSerial;
    bool _isTicking, _isDisposed;

    /// <summary>Makes an empty world, and enters it on this thread.</summary>
    public World(IHost host, ContentFiles files, SettingsStore settings, int seed)
    {
        Enter();
        Host = host;
        Settings = settings;
        Random = new Random(seed);
        Looks = new Random(seed ^ 0x5EED_100C);
        Clock = new Clock(host);
        Screen = new Screen(this);
        Lives = new Lives(this);
        Routines = new Routines(this);
        Calls = new CallQueue(this);
        Content = new Content(this, files);
        Tweens = new Tweens(this);
        Animations = new Animations(this);
        Contacts = new Contacts(this);
        DrawOrder = new DrawOrder(this);
        Layout = new Layout(this);
        Taps = new Taps(this);
        Sound = new Sound(this);
        _loads = new SceneLoads(this);
    }

    /// <summary>Raised for everything that is reported through <see cref="Report"/>.</summary>
    public event Action<Severity, string>? Reported;

    /// <summary>The world that this thread has entered last.</summary>
    public static World Current => _current ?? throw new InvalidOperationException("World.Current was used on a thread that has entered no world");

    public IHost Host { get; }
    public Clock Clock { get; }
    public CallQueue Calls { get; }
    public Tweens Tweens { get; }
    public Contacts Contacts { get; }

    /// <summary>Random numbers that decide how the game goes.</summary>
    public Random Random { get; }

    /// <summary>Random numbers that decide nothing in a battle, for particles, shakes and sounds. So it runs the same without drawing.</summary>
    public Random Looks { get; }
    public Screen Screen { get; }
    public Input Input { get; } = new();
    public Taps Taps { get; }
    public Sound Sound { get; }
    public Content Content { get; }
    public SettingsStore Settings { get; }

    /// <summary>Reads and writes files in the data folder, such as the database. The settings are written separately.</summary>
    public DiskQueue Disk { get; } = new();

    /// <summary>Reads and writes files outside the data folder, on a disk that may be slow or gone. No tick waits for these.</summary>
    public DiskQueue FarDisk { get; } = new();

    /// <summary>The names of the sorting layers, from back to front. An empty name counts as a layer behind them all.</summary>
    public IReadOnlyList<string> SortingLayers { get; set; } = [];

    /// <summary>Returns the text for a key, or the key itself if it is unknown. After setting this, all labels look their keys up again.</summary>
    public Func<string, string> Translate
    {
        get;
        set
        {
            field = value;
            Translations++;
        }
    } = key => key;

    /// <summary>The code of the current language. Letters depend on it, because Chinese and Japanese write the same ones differently.</summary>
    public string Language { get; set; } = "en";

    /// <summary>All objects without a parent, in the order of <see cref="Node.Index"/>.</summary>
    public IReadOnlyList<Node> Roots => RootList;

    public bool IsSuspended { get; private set; }
    public long FramesDrawn { get; private set; }

    /// <summary>If false, scaled time stops while the player is away from the window. <see cref="Clock.Scale"/> doesn't change.</summary>
    public bool RunsWhileSuspended { get; set; } = true;

    /// <summary>How often <see cref="Translate"/> has been set.</summary>
    internal int Translations { get; private set; }
    internal List<Node> RootList { get; } = [];
    internal Dictionary<object, object> States { get; } = [];
    internal Lives Lives { get; }
    internal Routines Routines { get; }
    internal Animations Animations { get; }
    internal Layout Layout { get; }
    internal DrawOrder DrawOrder { get; }

    public void Enter() => _current = this;

    /// <summary>Lets real time pass, in ticks that are no longer than 1/30 s, neither in real nor in scaled time.</summary>
    public void Step(double realSeconds)
    {
        // Calculated again after each tick, because a tick may change the scale. The small number keeps 1/30f from becoming two ticks.
        while (realSeconds > 0)
        {
            var ticks = Math.Max(1, Math.Ceiling(realSeconds * Math.Max(1, Clock.Scale) / LongestTickSeconds - 1e-4));
            var seconds = realSeconds / ticks;
            Tick((float)seconds);
            realSeconds -= seconds;
        }
    }

    /// <summary>Runs exactly one tick.</summary>
    public void Tick(float realSeconds)
    {
        ObjectDisposedException.ThrowIf(_isDisposed, this);
        if (_isTicking)
            throw new InvalidOperationException("A world can't be stepped from inside its own tick");

        Enter();
        _isTicking = true;
        try
        {
            RunPhases(realSeconds);
        }
        finally
        {
            _isTicking = false;
        }
    }

    /// <summary>Replaces the list's content with everything that can be seen now.</summary>
    public void Draw(DrawList list)
    {
        Enter();
        FramesDrawn++;
        Layout.Step();
        list.Fill(this);
    }

    /// <summary>Makes a scene in a later tick. <paramref name="loaded"/> gets its root, or null if the scene is missing or has mistakes.</summary>
    /// <param name="alone">If true, all root objects that don't survive loads are destroyed first, unless the scene can't be made.</param>
    public void Load(string scene, bool alone, Action<Node?>? loaded = null) => _loads.Ask(scene, alone, loaded);

    /// <summary>The component of this type on the oldest active object that has one.</summary>
    public T? First<T>() where T : class => OldestWith<T>(CollectionsMarshal.AsSpan(RootList), null)?.Get<T>();

    /// <summary>Replaces the list's content with all active objects that have this tag, oldest first.</summary>
    public void Tagged(string tag, List<Node> into)
    {
        into.Clear();
        GatherTagged(CollectionsMarshal.AsSpan(RootList), tag, into);
        into.Sort(static (a, b) => a.Id - b.Id);
    }

    /// <summary>Runs a routine that belongs to no object. It goes on when scenes change, until it ends or is stopped.</summary>
    public Routine Run(IEnumerable<Wait> steps, string name = "") => Routines.Start(steps, null, name);

    /// <summary>Called by the host when the player leaves the window or returns. On leaving, saves the settings, in case they don't return.</summary>
    public void Suspend(bool suspended)
    {
        if (IsSuspended == suspended)
            return;

        Enter();
        IsSuspended = suspended;
        List<Component> all = [], below = [];
        foreach (var root in RootList)
        {
            root.GetAll(below);
            all.AddRange(below);
        }
        foreach (var component in all.Where(it => it.IsActive))
            Guard(component, component.Suspended, suspended);
        if (suspended)
            Settings.WriteChanges(this, isLast: false);
    }

    public void Report(Severity how, string what, Exception? error = null)
    {
        Host.Report(how, what, error);
        Reported?.Invoke(how, what);
    }

    /// <summary>Reports something only once that might otherwise be repeated many times.</summary>
    public void ReportOnce(Severity how, string what, Exception? error = null)
    {
        if (_reported.Add(what))
            Report(how, what, error);
    }

    /// <summary>Calls a callback. If it throws, reports that failure of <paramref name="owner"/> only once, and the game goes on.</summary>
    public void Guard(object owner, Action? callback) => Guard(owner, static callback => callback?.Invoke(), callback);

    /// <inheritdoc cref="Guard(object, Action)"/>
    public void Guard<T>(object owner, Action<T>? callback, T value)
    {
        try
        {
            callback?.Invoke(value);
        }
        catch (Exception error)
        {
            ReportFailure(owner, error, "a callback");
        }
    }

    /// <summary>Ends the game: destroys all objects, and waits for the disk, but not for ever.</summary>
    public void Dispose()
    {
        if (_isDisposed)
            return;

        var before = _current;
        Enter();
        foreach (var root in RootList.ToList())
            root.Destroy();
        Lives.Bury();
        Settings.WriteChanges(this, isLast: true);
        Disk.Finish(this);
        FarDisk.Finish(this);
        _isDisposed = true;
        _current = before == this ? null : before;
    }

    internal int NextId() => ++_lastId;

    internal long NextSerial() => ++_lastSerial;

    /// <summary>Call it after a callback. Checks the contacts of shapes that the callback has activated, enlarged or put on another layer.</summary>
    internal void AfterCallback() => Contacts.Settle();

    /// <summary>Reports a failure, but the same one of an owner only once. Otherwise a broken step would repeat it in every tick.</summary>
    internal void ReportFailure(object owner, Exception error, string where) =>
        ReportOnce(Severity.Error, $"{owner} failed in {where}: {error.Message}", error);

    void RunPhases(float realSeconds)
    {
        Tweens.HideShakes();
        AfterCallback();
        Clock.Advance(realSeconds, standsStill: IsSuspended && !RunsWhileSuspended);
        Screen.FollowHost();
        _loads.MakeWaiting();
        Input.Advance();
        Taps.Deliver();
        Lives.StartWoken();
        Lives.StepAll();
        Calls.RunDue();
        Routines.Resume(atEndOfTick: false);
        Tweens.Step();
        Animations.Step();
        Contacts.Step();
        Tweens.ShowShakes(cameras: true);
        Layout.Step();
        Tweens.ShowShakes(cameras: false);
        Routines.Resume(atEndOfTick: true);
        Lives.Bury();
        _loads.ClearIfAsked();
        Sound.Step();
        Settings.WriteIfDue(this);
        Disk.Report(this);
        FarDisk.Report(this);
    }

    static Node? OldestWith<T>(ReadOnlySpan<Node> nodes, Node? oldest) where T : class
    {
        foreach (var node in nodes)
        {
            if (!node.ActiveInTree)
                continue;

            if ((oldest == null || node.Id < oldest.Id) && node.Get<T>() != null)
                oldest = node;
            oldest = OldestWith<T>(node.ChildSpan, oldest);
        }
        return oldest;
    }

    static void GatherTagged(ReadOnlySpan<Node> nodes, string tag, List<Node> into)
    {
        foreach (var node in nodes)
        {
            if (!node.ActiveInTree)
                continue;

            if (node.Tag == tag)
                into.Add(node);
            GatherTagged(node.ChildSpan, tag, into);
        }
    }
}
