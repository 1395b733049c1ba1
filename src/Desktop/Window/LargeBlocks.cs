using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>
/// What the graphics driver takes of the process's own memory: without a graphics card, every texture. Linux's C library takes large blocks from
/// the system and gives them back, but the first that is freed makes it keep the later ones, between smaller ones that live on. In a long
/// evening such holes come to hundreds of megabytes.
/// </summary>
static class LargeBlocks
{
    const int LeastBytesFromSystem = -3, MostBytesKeptAtEnd = -1;

    /// <summary>To be called before the driver takes any.</summary>
    public static void GoBackToSystem()
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            _ = mallopt(LeastBytesFromSystem, 1 << 20);

            // Else the first setting makes it give back all that gets free at the heap's end: the driver's notes on a frame, if they lie
            // there, some megabytes that the next frame would have to take anew.
            _ = mallopt(MostBytesKeptAtEnd, 16 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries have no such setting, nor the habit.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int setting, int value);
}
