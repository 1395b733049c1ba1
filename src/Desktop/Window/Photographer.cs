using SkiaSharp;

namespace Lampway.Desktop;

/// <summary>Saves what a world shows as a PNG file.</summary>
static class Photographer
{
    const int TicksASecond = 60;

    // The fastest packing that still packs: the default takes several times as long for a tenth less.
    static readonly SKPngEncoderOptions Packing = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 2);

    /// <summary>Lets time pass in fixed ticks, deaf to mouse and keys, and saves the last frame.</summary>
    public static void Take(World world, Window window, double afterSeconds, string file)
    {
        // Every tick is drawn, if only into a list, since trails follow what was drawn.
        var unseen = new DrawList();
        var ticks = Math.Max(1, Math.Round(afterSeconds * TicksASecond));
        for (var i = 0; i < ticks; i++)
        {
            world.Step(Math.Max(afterSeconds / ticks, float.Epsilon));
            world.Draw(unseen);
        }

        using var renderer = new Renderer(window.Device);
        Save(world, renderer, file);
    }

    /// <summary>At the size of the host's screen. A file that can't be written is reported.</summary>
    public static void Save(World world, Renderer renderer, string file)
    {
        var (width, height) = ((int)world.Host.ScreenSize.X, (int)world.Host.ScreenSize.Y);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), renderer.Pixels(world, width, height));
        using var pixels = image.PeekPixels();
        using var png = pixels.Encode(Packing)!;
        try
        {
            File.WriteAllBytes(file, png.AsSpan());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            world.Report(Severity.Error, $"[Picture] {file} is not saved: {error.Message}");
        }
    }
}
