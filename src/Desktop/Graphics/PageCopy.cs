namespace Lampway.Desktop;

/// <summary>A page in one look and one size, with a rim of a pixel that repeats its edge and keeps its neighbours on a sheet off.</summary>
readonly record struct PageCopy(Page Page, Look Look, int Halvings = 0)
{
    public const int Rim = 1;

    /// <summary>The page's pixels to one of the copy's, each way.</summary>
    public int Shrinking => 1 << Halvings;

    public int Width => (Page.Width + Shrinking - 1) / Shrinking + 2 * Rim;
    public int Height => (Page.Height + Shrinking - 1) / Shrinking + 2 * Rim;
    public long Area => (long)Width * Height;

    /// <summary>Glowing takes no other pixels.</summary>
    public static PageCopy For(Batch batch) => new(batch.Page, batch.Look == Look.Glow ? Look.Normal : batch.Look, batch.Halvings);
}
