using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Helpers for reading and writing files on a disk that may be slow, full or gone.</summary>
public static class Disk
{
    // Linux's error codes for a disk that has failed or is full, and for a user who has no space left.
    const int Failed = 5, Full = 28, OverQuota = 122;

    // The error codes of Windows, Linux and macOS for a file that another program has locked.
    const int SharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, MacWouldBlock = 35;

    // The size above which `ReadText` refuses a file: far more than any for which it is used.
    const long MostTextBytes = 64 << 20;

    /// <summary>How long to wait for the disk before it counts as silent. In real time, because a test's world may run much faster than the disk.</summary>
    public static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);

    /// <summary>How long to wait for the disk when the game ends. Longer than during play, because the window is already closed.</summary>
    public static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(10);

    /// <summary>True if this exception means that a file can't be read or written, for whatever reason.</summary>
    public static bool Refuses(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>True if this exception means that another program has locked the file.</summary>
    public static bool IsHeld(Exception error) => error is IOException { HResult: SharingViolation or LinuxWouldBlock or MacWouldBlock };

    /// <summary>True if there is a file with this path, not a folder. Throws if that can't be found out, unlike <see cref="File.Exists"/>.</summary>
    public static bool HasFile(string path) => !new FileInfo(path).Attributes.HasFlag(FileAttributes.Directory);   // a missing file has all attributes

    /// <summary>Returns once no other program has locked the file, or after 3 s. Virus scanners on Windows lock files for a moment.</summary>
    public static void AwaitFree(string path) => SpinWait.SpinUntil(() => !IsHeld(() => File.OpenRead(path).Dispose()), LongestWait);

    /// <summary>Reads the start of a file: at least <paramref name="most"/> bytes, if it has them. Waits up to 3 s while it is locked.</summary>
    public static byte[] Read(string path, int most)
    {
        byte[]? bytes = null;
        SpinWait.SpinUntil(() => !IsHeld(() => bytes = ReadStart(path, most)), LongestWait);
        return bytes ?? ReadStart(path, most);
    }

    /// <summary>Reads a whole text file. If the disk refuses, or the file is far too long, throws what <see cref="Refuses"/> recognises.</summary>
    public static string ReadText(string path) =>
        new FileInfo(path).Length <= MostTextBytes ? File.ReadAllText(path) : throw new IOException($"{Path.GetFileName(path)} is far too long");

    /// <summary>Starts work on another thread, because the disk may take long.</summary>
    /// <param name="after">The task that must end first.</param>
    public static Task Begin(Action work, Task after) =>
        // Uses a thread of its own. If the pool's threads are all busy, it would look as if the disk were slow.
        after.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.LongRunning, TaskScheduler.Default);

    /// <summary>Writes everything to the disk, and returns when it is there.</summary>
    /// <exception cref="IOException">The disk refuses. Some disks only report that here, not while the file is being written.</exception>
    public static void Flush(FileStream file)
    {
        // On Linux, the framework's own flush hides that the disk refuses, so this asks the system itself.
        file.Flush(flushToDisk: !OperatingSystem.IsLinux());
        if (OperatingSystem.IsLinux() && fsync(file.SafeFileHandle) != 0 && Marshal.GetLastPInvokeError() is (Failed or Full or OverQuota) and var error)
            throw new IOException(new Win32Exception(error).Message);
    }

    /// <summary>The first name that isn't taken, like <c>settings.found-1.txt</c> for "settings.found-" and ".txt".</summary>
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
