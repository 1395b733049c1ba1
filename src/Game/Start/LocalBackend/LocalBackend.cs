namespace Lampway;

/// <summary>Does the work of a server, which the game doesn't have. Simulates a network: replies can take time, and it can be set to be offline.</summary>
public sealed class LocalBackend : IConnection
{
    public const string SettingsFile = "backend.json";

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

    /// <summary>If false, simulated requests never get a reply, although the backend seems online.</summary>
    public bool Answers { get; set; }

    /// <summary>The delay of replies, in real time: a paused game gets them too.</summary>
    public float AnswerSeconds { get; set; }

    public LocalFiles Files { get; }

    /// <summary>The folder for backups; null keeps them in memory.</summary>
    public string? BackupFolder { get; }

    /// <summary>The settings in <c>backend.json</c>. Each service reads its own when it is created.</summary>
    public JsonSettings Settings { get; }

    /// <summary>Makes <see cref="Get{T}"/> return this service from now on, in place of any with the same interface.</summary>
    public void Replace(object service) => _services.Insert(0, service);

    /// <summary>The service with that interface or class. Throws if there is none.</summary>
    public T Get<T>() where T : class
    {
        foreach (var service in _services)
        {
            if (service is T wanted)
                return wanted;
        }
        throw new InvalidOperationException($"[Backend] there is no service {typeof(T).Name}; add it to {nameof(LocalServices)}, above those that use it");
    }

    /// <summary>Simulates a network request. <paramref name="serve"/> runs when the reply is due. When offline, the reply is an error.</summary>
    public void Answer<T>(Func<Reply<T>> serve, Action<Reply<T>> replied) where T : class
    {
        if (!IsOnline)
            Later(() => replied(Unreachable<T>()));
        else if (Answers)
            Later(() => replied(IsOnline ? serve() : Unreachable<T>()), AnswerSeconds);
    }

    /// <summary>Simulates a request that writes to the disk. Calls back when that is done, with false when offline or if the disk refuses.</summary>
    public void Answer(Func<Task> write, Action<bool> isWritten) => Answer<Task>(() => new(write()), reply =>
        Await(reply.Value ?? Task.FromCanceled(new(canceled: true)), isWritten));

    /// <summary>Simulates a request whose reply is read from the disk. When offline, or if that fails, the reply is an error.</summary>
    public void Answer<T>(Func<Task<T>> fetch, Action<Reply<T>> replied) where T : class => Answer<Task<T>>(() => new(fetch()), reply =>
    {
        if (reply.Value is { } fetched)
            Await(fetched, isFetched => replied(isFetched ? new(fetched.Result) : Unreachable<T>()));
        else
            replied(new(null, reply.Status));
    });

    /// <summary>Runs an action after some real time, even when offline. For callbacks that mustn't run inside the call that asks for them.</summary>
    public void Later(Action action, float seconds = 0) => World.Current.Run(After(seconds, action), nameof(LocalBackend));

    /// <summary>Calls back on the game's thread when a disk task has ended. Passes false if it failed.</summary>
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
