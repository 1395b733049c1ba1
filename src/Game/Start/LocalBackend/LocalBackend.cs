namespace Lampway;

/// <summary>Stands in for the world outside, on the player's own disk: it answers a little later, as a network would, and can be offline.</summary>
public sealed class LocalBackend : IConnection
{
    const string SettingsFile = "backend.json";

    static readonly PerWorld<LocalBackend> OfWorld = new(() => new LocalBackend());

    readonly List<object> _services = [];

    LocalBackend()
    {
        Files = new LocalFiles(World.Current.Host.DataFolder);
        Settings = new JsonSettings(SettingsFile, Files.Read(SettingsFile));
        IsOnline = Settings.Switch("online", or: true);
        Answers = Settings.Switch("answers", or: true);
        BackupFolder = Settings.Text("backupFolder") is { } folder ? Path.Combine(World.Current.Host.DataFolder ?? "", folder) : World.Current.Host.BackupFolder;
        AnswerSeconds = (float)Settings.Number("answerSeconds", or: .1, least: 0, most: 3600);

        _services.Add(this);
        foreach (var service in LocalServices.Of(this))
            _services.Add(service);
        Settings.ReportUnread();
    }

    public static LocalBackend Current => OfWorld.Value;

    public bool IsOnline { get; set; }

    /// <summary>While false, requests are swallowed: the line seems up, but no reply to them ever comes.</summary>
    public bool Answers { get; set; }

    /// <summary>On real time, so a paused game gets its replies too.</summary>
    public float AnswerSeconds { get; set; }

    public LocalFiles Files { get; }

    /// <summary>Null keeps them in memory.</summary>
    public string? BackupFolder { get; }

    /// <summary>Each service takes its own settings from here when it is made.</summary>
    public JsonSettings Settings { get; }

    /// <summary>From now on this one serves in the place of whoever did.</summary>
    public void Replace(object service) => _services.Insert(0, service);

    /// <summary>The service of that interface or class.</summary>
    public T Get<T>() where T : class
    {
        foreach (var service in _services)
        {
            if (service is T wanted)
                return wanted;
        }
        throw new InvalidOperationException($"[Backend] nothing serves {typeof(T).Name}; it belongs in {nameof(LocalServices)}, above its users");
    }

    /// <summary>Carries a request over the line. <paramref name="serve"/> runs when the reply is due, and not at all if the line is down.</summary>
    public void Answer<T>(Func<Reply<T>> serve, Action<Reply<T>> replied) where T : class
    {
        if (!IsOnline)
            Later(() => replied(Unreachable<T>()));
        else if (Answers)
            Later(() => replied(IsOnline ? serve() : Unreachable<T>()), AnswerSeconds);
    }

    /// <summary>The same for what is answered only once the disk has it. False if the line is down or the disk refuses.</summary>
    public void Answer(Func<Task> write, Action<bool> isWritten) => Answer<Task>(() => new(write()), reply =>
        Await(reply.Value ?? Task.FromCanceled(new(canceled: true)), isWritten));

    /// <summary>The same for what has to be fetched from the disk first.</summary>
    public void Answer<T>(Func<Task<T>> fetch, Action<Reply<T>> replied) where T : class => Answer<Task<T>>(() => new(fetch()), reply =>
    {
        if (reply.Value is { } fetched)
            Await(fetched, isFetched => replied(isFetched ? new(fetched.Result) : Unreachable<T>()));
        else
            replied(new(null, reply.Status));
    });

    /// <summary>For what needs no line, but mustn't happen inside the call that asks for it.</summary>
    public void Later(Action action, float seconds = 0) => World.Current.Run(After(seconds, action), nameof(LocalBackend));

    /// <summary>Goes on when the disk has answered, on the game's own thread.</summary>
    public static void Await(Task disk, Action<bool> isDone) => World.Current.Run(When(disk, isDone), nameof(LocalBackend));

    static Reply<T> Unreachable<T>() where T : class => new(null, ReplyStatus.Unavailable);

    static IEnumerable<Wait> After(float seconds, Action action)
    {
        yield return Wait.RealSeconds(seconds);
        action();
    }

    static IEnumerable<Wait> When(Task written, Action<bool> isWritten)
    {
        if (!written.IsCompleted)
            yield return Wait.Until(() => written.IsCompleted);
        isWritten(written.IsCompletedSuccessfully);
    }
}
