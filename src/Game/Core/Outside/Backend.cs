namespace Lampway;

/// <summary>Gives access to all services outside the game. Callers ask for the small interface that they need, whoever implements it.</summary>
public static partial class Backend
{
    static readonly PerWorld<bool> Ready = new(() => false);

    /// <summary>True once analytics has found the backend available, or if analytics is off. Stays false if the backend is unavailable.</summary>
    public static bool IsReady { get => Ready.Value; set => Ready.Value = value; }

    public static partial T Get<T>() where T : class;
}

/// <summary>Tells whether the services outside the game can be reached.</summary>
public interface IConnection
{
    bool IsOnline { get; }
}

/// <summary>How a request ended. Don't change the numbers, such as 5 for NotFound: a hosted server would send the same ones.</summary>
public enum ReplyStatus { Ok = 0, Cancelled = 1, DeadlineExceeded = 4, NotFound = 5, PermissionDenied = 7, Aborted = 10, Internal = 13, Unavailable = 14, DataLoss = 15, Unauthenticated = 16 }

/// <summary>The answer from a service: a value, or the reason why there is none. It arrives on the game's thread, in a later tick or never.</summary>
public readonly record struct Reply<T>(T? Value, ReplyStatus Status = ReplyStatus.Ok) where T : class;
