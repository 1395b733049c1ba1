namespace Lampway.Desktop;

/// <summary>Where the screen lies in a window of this size in pixels: it fills it or, if the window is too narrow, leaves a bar above and below.</summary>
readonly record struct Letterbox(int Width, int Height)
{
    public float PixelsPerUnit => Math.Min(Height / Screen.Height, Width / Screen.LeastWidth);

    /// <summary>The height between the two bars, in pixels.</summary>
    public int Rows => (int)MathF.Round(Screen.Height * PixelsPerUnit);

    public int TopBar => (Height - Rows) / 2;

    /// <summary>Converts a pixel of the window, counted from its top left, to a screen position.</summary>
    public Vector2 ToScreen(int x, int y) => new Vector2(x + .5f, TopBar + Rows - y - .5f) / PixelsPerUnit;
}
