using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>What whoever writes files in the player's folder needs.</summary>
public static class Disk
{
    // How Linux says that the disk failed, is full, or that its user has used up his share.
    const int Failed = 5, Full = 28, OverQuota = 122;

    // How Windows, Linux and macOS say that another program has the file to itself.
    const int SharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, MacWouldBlock = 35;

    // Far more than the texts beside the settings ever hold.
    const long MostTextBytes = 64 << 20;

    /// <summary>After that it counts as silent. By the machine's time: a blind world's may be far ahead of the disk.</summary>
    public static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);

    /// <summary>The same when the game ends: its window is gone and nobody waits any more, so a slow disk gets its time.</summary>
    public static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(10);

    /// <summary>Whether that is how a disk says no.</summary>
    public static bool Refuses(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>Whether that is how it says that another program has the file to itself.</summary>
    public static bool IsHeld(Exception error) => error is IOException { HResult: SharingViolation or LinuxWouldBlock or MacWouldBlock };

    /// <summary>Whether a file lies there, and no folder. Throws if that can't be told, where <see cref="File.Exists"/> would say no.</summary>
    public static bool HasFile(string path) => !new FileInfo(path).Attributes.HasFlag(FileAttributes.Directory);   // what isn't there has them all

    /// <summary>On Windows a virus scanner or a backup may have a file to itself for a moment.</summary>
    public static void AwaitFree(string path) => SpinWait.SpinUntil(() => !IsHeld(() => File.OpenRead(path).Dispose()), LongestWait);

    /// <summary>The bytes of a file, as soon as nobody has it to himself. Of a huge one, only about the first <paramref name="most"/>.</summary>
    public static byte[] Read(string path, int most)
    {
        byte[]? bytes = null;
        SpinWait.SpinUntil(() => !IsHeld(() => bytes = ReadStart(path, most)), LongestWait);
        return bytes ?? ReadStart(path, most);
    }

    /// <summary>All of a text that the game or its player wrote.</summary>
    /// <exception cref="IOException">The disk refuses, or the file is so huge that it would hold up all other work, or not fit into memory.</exception>
    public static string ReadText(string path) =>
        new FileInfo(path).Length <= MostTextBytes ? File.ReadAllText(path) : throw new IOException($"{Path.GetFileName(path)} is far too long");

    /// <summary>Starts work for which the disk may take its time.</summary>
    /// <param name="after">What has to be over first.</param>
    public static Task Begin(Action work, Task after) =>
        // On a thread of its own: the pool's may all be busy, and the disk would be blamed for that.
        after.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.LongRunning, TaskScheduler.Default);

    /// <summary>Returns when the disk has all that was written.</summary>
    /// <exception cref="IOException">It refuses, as some do only now. The framework would keep that to itself.</exception>
    public static void Flush(FileStream file)
    {
        file.Flush(flushToDisk: !OperatingSystem.IsLinux());
        if (OperatingSystem.IsLinux() && fsync(file.SafeFileHandle) != 0 && Marshal.GetLastPInvokeError() is (Failed or Full or OverQuota) and var error)
            throw new IOException(new Win32Exception(error).Message);
    }

    /// <summary>The first that isn't taken: <c>settings.found-1.txt</c>, of "settings.found-" and ".txt".</summary>
    public static string FreeName(string before, string after = "")
    {
        for (var number = 1; ; number++)
        {
            var path = $"{before}{number}{after}";
            if (!Path.Exists(path))
                return path;
        }
    }

    static byte[] ReadStart(string path, int most)
    {
        using var file = File.OpenRead(path);
        using var start = new MemoryStream();
        var part = new byte[1 << 16];
        while (start.Length < most && file.Read(part) is > 0 and var count)
            start.Write(part, 0, count);
        return start.ToArray();
    }

    static bool IsHeld(Action open)
    {
        try
        {
            open();
            return false;
        }
        catch (Exception error) when (Refuses(error))
        {
            return IsHeld(error);
        }
    }

    [DllImport("libc", SetLastError = true)]
    static extern int fsync(SafeHandle file);
}
