using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>The last step of a file's way to the disk.</summary>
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

    [DllImport("libc", SetLastError = true)]
    static extern int fsync(SafeHandle file);
}
