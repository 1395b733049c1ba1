namespace Lampway.Desktop;

/// <summary>Where the game is drawn in a window of this size in pixels: all over it or, if that is too narrow, with a bar above and below.</summary>
readonly record struct Letterbox(int Width, int Height)
{
    public float PixelsPerUnit => Math.Min(Height / Screen.Height, Width / Screen.LeastWidth);

    /// <summary>The height between the two bars, in pixels.</summary>
    public int Rows => (int)MathF.Round(Screen.Height * PixelsPerUnit);

    public int TopBar => (Height - Rows) / 2;

    /// <summary>Converts a pixel of the window, counted from its top left, to screen units, counted from the game's lower left.</summary>
    public Vector2 ToScreen(int x, int y) => new Vector2(x + .5f, TopBar + Rows - y - .5f) / PixelsPerUnit;
}
