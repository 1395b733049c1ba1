namespace Lampway.Desktop;

/// <summary>Where the game is drawn in a window of this size in pixels: all over it or, if that is too narrow, with a bar above and below.</summary>
readonly record struct Letterbox(int Width, int Height)
{
    public float PixelsPerUnit { get; private init; } = Math.Min(Height / Screen.Height, Width / Screen.LeastWidth);

    /// <summary>The height between the two bars, in pixels. A row that screens fill only by half isn't counted: it would show what is behind them.</summary>
    public int Rows => Math.Min(Height, (int)MathF.Round(Screen.Height * PixelsPerUnit - .1f));

    public int TopBar => (Height - Rows) / 2;

    /// <summary>Returns the letterbox for a smaller frame, which is enlarged afterwards. Screens fill that one up to its edges, too.</summary>
    public Letterbox Reduced(float scale)
    {
        var (width, height) = ((int)MathF.Ceiling(Width * scale), (int)MathF.Ceiling(Height * scale));
        return new Letterbox(width, height) { PixelsPerUnit = PixelsPerUnit * Math.Max((float)width / Width, (float)height / Height) };
    }

    /// <summary>Converts a pixel of the window, counted from its top left, to screen units, counted from the game's lower left.</summary>
    public Vector2 ToScreen(int x, int y) => new Vector2(x + .5f, TopBar + Rows - y - .5f) / PixelsPerUnit;
}
