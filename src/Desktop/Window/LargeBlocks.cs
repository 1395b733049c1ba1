using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>
/// Makes Linux return large blocks of memory to the system when they are freed. Without a graphics card, the driver keeps every texture in such a block. The C
/// library returns only the first one, and then begins to keep them for itself: over a long evening, that wastes hundreds of megabytes.
/// </summary>
static class LargeBlocks
{
    const int LeastBytesFromSystem = -3, MostBytesKeptAtEnd = -1;

    /// <summary>Sets this for the whole process. Call it before the graphics driver takes any memory.</summary>
    public static void GoBackToSystem()
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            _ = mallopt(LeastBytesFromSystem, 1 << 20);

            // Otherwise the first setting also makes it return all that is free at the heap's end, and some frames would request several megabytes again.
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
