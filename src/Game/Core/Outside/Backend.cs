namespace Lampway;

/// <summary>The way to all that lies outside the game: callers ask for the small interface they need, and never learn who serves it.</summary>
public static partial class Backend
{
    static readonly PerWorld<bool> Ready = new(() => false);

    /// <summary>Analytics, which asks first, has had its answer or does without: nobody need wait any longer.</summary>
    public static bool IsReady { get => Ready.Value; set => Ready.Value = value; }

    public static partial T Get<T>() where T : class;
}

/// <summary>Whether the services outside can be reached.</summary>
public interface IConnection
{
    bool IsOnline { get; }
}

/// <summary>How a request ended. The numbers are those on the wire.</summary>
public enum ReplyStatus { Ok = 0, Cancelled = 1, DeadlineExceeded = 4, NotFound = 5, PermissionDenied = 7, Aborted = 10, Internal = 13, Unavailable = 14, DataLoss = 15, Unauthenticated = 16 }

/// <summary>What comes back from outside: a value, or why there is none. It comes on the game's thread, in a later tick or never.</summary>
public readonly record struct Reply<T>(T? Value, ReplyStatus Status = ReplyStatus.Ok) where T : class;
