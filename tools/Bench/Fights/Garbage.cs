namespace Lampway.Bench;

static class Garbage
{
    const int FramesASecond = 60, PicturesASecond = 10;

    /// <summary>Returns how many bytes the world allocates while it plays so many seconds.</summary>
    /// <param name="seen">Receives a picture several times a second, enough to show what drawing allocates. Null to draw nothing.</param>
    public static long Of(World world, int seconds, DrawList? seen)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < seconds * FramesASecond; frame++)
        {
            world.Tick(1f / FramesASecond);
            if (seen != null && frame % (FramesASecond / PicturesASecond) == 0)
                world.Draw(seen);
        }
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
