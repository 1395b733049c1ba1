using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>
/// Makes Linux return large blocks of memory to the system when they are freed. Without a graphics card, the driver keeps textures in such blocks.
/// The C library soon begins to keep freed ones for itself: over a long evening, that can waste hundreds of megabytes.
/// </summary>
static class LargeBlocks
{
    const int LeastBytesFromSystem = -3, MostBytesKeptAtEnd = -1;

    /// <summary>Makes the whole process return large blocks when they are freed. Call it before the graphics driver takes any memory.</summary>
    public static void GoBackToSystem()
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            _ = mallopt(LeastBytesFromSystem, 1 << 20);

            // Otherwise the first setting also makes it return what is free at the heap's end, and some frames would request several megabytes again.
            _ = mallopt(MostBytesKeptAtEnd, 16 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries have neither this setting nor the problem.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int setting, int value);
}
