namespace Lampway.Desktop;

/// <summary>How a page of pictures is copied into a texture: its look, such as grey, and how often its size is halved.</summary>
readonly record struct PageCopy(Page Page, Look Look, int Halvings = 0)
{
    /// <summary>How many pixels round the copy repeat its edge, so that its neighbours in the texture don't bleed in.</summary>
    public const int Rim = 1;

    /// <summary>How many of the page's pixels make one pixel of the copy, in each direction.</summary>
    public int Shrinking => 1 << Halvings;

    public int Width => (Page.Width + Shrinking - 1) / Shrinking + 2 * Rim;
    public int Height => (Page.Height + Shrinking - 1) / Shrinking + 2 * Rim;
    public long Area => (long)Width * Height;

    /// <summary>Returns the copy of its page from which a batch of quads is drawn. Glowing pictures share that of normal ones.</summary>
    public static PageCopy For(Batch batch) => new(batch.Page, batch.Look == Look.Glow ? Look.Normal : batch.Look, batch.Halvings);
}
