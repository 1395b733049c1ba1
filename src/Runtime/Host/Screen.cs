namespace Runtime;

/// <summary>What the player sees, in screen units: 720 high in every window, with (0, 0) at the bottom left.</summary>
public sealed class Screen
{
    public const float Height = 720;

    /// <summary>The least width in screen units, on which screens and maps can rely. A narrower window shows bars above and below.</summary>
    public const float LeastWidth = 1280;

    /// <summary>How many screen units a world unit measures at the usual zoom, which shows 11.52 world units from bottom to top.</summary>
    public const float UnitsPerWorldUnit = 62.5f;

    readonly World _world;

    internal Screen(World world)
    {
        _world = world;
        FollowHost();
    }

    public event Action? Resized;

    public Vector2 Size { get; private set; } = new(LeastWidth, Height);

    internal void FollowHost()
    {
        var pixels = _world.Host.ScreenSize;
        if (pixels.X <= 0 || pixels.Y <= 0)   // the window is minimised
            return;

        var size = new Vector2(Math.Max(LeastWidth, pixels.X * Height / pixels.Y), Height);
        if (size == Size)
            return;

        Size = size;
        _world.Guard(nameof(Screen), Resized);
    }
}
