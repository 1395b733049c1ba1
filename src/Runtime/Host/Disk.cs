using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>What whoever writes files in the player's folder needs.</summary>
public static class Disk
{
    // How Linux says that the disk failed, is full, or that its user has used up his share.
    const int Failed = 5, Full = 28, OverQuota = 122;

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

    [DllImport("libc", SetLastError = true)]
    static extern int fsync(SafeHandle file);
}
