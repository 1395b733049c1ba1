namespace Bake;

/// <summary>
/// A lock that lets only one program at a time bake into a folder, because two would delete each other's files. The system opens it when its holder ends.
/// </summary>
/// <param name="isPatient">True if this program, while it waits, doesn't ask the lock's holder to stop early.</param>
sealed class Turn(string folder, bool isPatient = false) : IDisposable
{
    const string Now = ".lock", Next = ".next";

    static readonly Lock Asking = new();

    FileStream? _now;

    /// <summary>True if another program waits for the lock and asks its holder to stop early.</summary>
    public bool IsWanted
    {
        get
        {
            lock (Asking)   // otherwise two threads that ask at once would take each other for another program
            {
                using var next = Take(Next);
                return next == null;
            }
        }
    }

    /// <summary>Waits until the lock is free, and takes it.</summary>
    public void Take()
    {
        if ((_now ??= Take(Now)) != null)
            return;

        using var next = isPatient ? null : Await(Next);
        _now = Await(Now);
    }

    public void Dispose() => _now?.Dispose();

    FileStream Await(string ending)
    {
        for (var tries = 0; ; tries++)
        {
            if (Take(ending) is { } taken)
                return taken;
            if (tries == 30)
                Console.Error.WriteLine("Waiting for the game or another build, which is baking in this folder...");
            Thread.Sleep(100);
        }
    }

    /// <summary>Opens a lock file. Null if another program holds it.</summary>
    FileStream? Take(string ending)
    {
        try
        {
            return new FileStream(folder + ending, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (Disk.IsHeld(error))
        {
            return null;
        }
    }
}
