namespace Lampway.Desktop;

/// <summary>Where the screen lies in a window of so many pixels: in all of it, or between two bars if it is too narrow.</summary>
readonly record struct Letterbox(int Width, int Height)
{
    public float PixelsPerUnit => Math.Min(Height / Screen.Height, Width / Screen.LeastWidth);

    /// <summary>The rows of pixels between the bars.</summary>
    public int Rows => (int)MathF.Round(Screen.Height * PixelsPerUnit);

    public int TopBar => (Height - Rows) / 2;

    /// <summary>The middle of a pixel, which is counted from the window's top left.</summary>
    public Vector2 ToScreen(int x, int y) => new Vector2(x + .5f, TopBar + Rows - y - .5f) / PixelsPerUnit;
}
