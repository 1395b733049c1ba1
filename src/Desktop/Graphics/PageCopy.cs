namespace Lampway.Desktop;

/// <summary>A page as it is copied into a texture: with a look, at a size, and with a rim that repeats its edge, so that neighbours don't bleed in.</summary>
readonly record struct PageCopy(Page Page, Look Look, int Halvings = 0)
{
    public const int Rim = 1;

    /// <summary>How many of the page's pixels make one pixel of the copy, in each direction.</summary>
    public int Shrinking => 1 << Halvings;

    public int Width => (Page.Width + Shrinking - 1) / Shrinking + 2 * Rim;
    public int Height => (Page.Height + Shrinking - 1) / Shrinking + 2 * Rim;
    public long Area => (long)Width * Height;

    /// <summary>The copy that a batch needs. Glowing pictures use the normal one.</summary>
    public static PageCopy For(Batch batch) => new(batch.Page, batch.Look == Look.Glow ? Look.Normal : batch.Look, batch.Halvings);
}
