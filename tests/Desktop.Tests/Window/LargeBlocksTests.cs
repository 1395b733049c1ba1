using System.Runtime.InteropServices;

namespace Lampway.Desktop.Tests;

[Platform("Linux")]
public class LargeBlocksTests
{
    const int TextureBytes = 20 << 20, PageBytes = 4096;

    /// <summary>A block that the C library gets from the system for itself alone begins two words after the start of a memory page.</summary>
    [Test]
    public void After_one_was_freed_the_next_is_still_the_systems()
    {
        LargeBlocks.GoBackToSystem();
        Marshal.FreeHGlobal(Marshal.AllocHGlobal(TextureBytes));

        var next = Marshal.AllocHGlobal(TextureBytes);
        Marshal.FreeHGlobal(next);
        Assert.That((int)(next % PageBytes), Is.EqualTo(2 * nint.Size));
    }
}
