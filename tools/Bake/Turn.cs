namespace Bake;

/// <summary>
/// Who bakes in a folder has it to himself, or two would clear away each other's files. The system ends a turn with the program, however that ends.
/// </summary>
/// <param name="isPatient">Makes nobody hurry who has it.</param>
sealed class Turn(string folder, bool isPatient = false) : IDisposable
{
    const string Now = ".lock", Next = ".next";

    static readonly Lock Asking = new();

    FileStream? _now;

    /// <summary>Whether somebody waits for it who isn't patient.</summary>
    public bool IsWanted
    {
        get
        {
            lock (Asking)   // else two threads that ask would take each other for somebody
            {
                using var next = Take(Next);
                return next == null;
            }
        }
    }

    /// <summary>Waits until nobody else has it.</summary>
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

    /// <summary>Null if somebody has it.</summary>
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
