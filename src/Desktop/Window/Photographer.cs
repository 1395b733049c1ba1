using SkiaSharp;

namespace Lampway.Desktop;

/// <summary>Saves what a world shows as a PNG file.</summary>
static class Photographer
{
    const int TicksASecond = 60;

    // Fast compression: the default takes several times as long for a slightly smaller file.
    static readonly SKPngEncoderOptions Packing = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 2);

    /// <summary>Lets time pass in equal ticks, without mouse and keyboard, and saves the last frame.</summary>
    public static void Take(World world, Renderer renderer, double afterSeconds, string file)
    {
        // Every tick is drawn, if only into a list, because trails remember where things were drawn.
        var unseen = new DrawList();
        var ticks = Math.Max(1, Math.Round(afterSeconds * TicksASecond));
        for (var i = 0; i < ticks; i++)
        {
            world.Step(Math.Max(afterSeconds / ticks, float.Epsilon));
            world.Draw(unseen);
        }

        Save(world, renderer, file);
    }

    /// <summary>Saves what the world shows now, at the size of the host's screen. Reports it if the file can't be written.</summary>
    /// <param name="isCutOut">True if the world shows a thing on black at the left and on white at the right. Saves it only once, cut out.</param>
    public static void Save(World world, Renderer renderer, string file, bool isCutOut = false)
    {
        var (width, height) = ((int)world.Host.ScreenSize.X, (int)world.Host.ScreenSize.Y);
        var shown = renderer.Pixels(world, width, height);
        using var image = isCutOut
            ? SKImage.FromPixelCopy(new SKImageInfo(width / 2, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), CutOut(shown, width))
            : SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), shown);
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

    /// <summary>Makes a transparent picture from one that shows something on black at the left and on white at the right. An odd last column is lost.</summary>
    public static byte[] CutOut(byte[] shown, int width)
    {
        var half = width / 2;
        var height = shown.Length / 4 / width;
        var cut = new byte[half * height * 4];
        for (var i = 0; i < half * height; i++)
        {
            var onBlack = 4 * (i / half * width + i % half);
            var onWhite = 4 * (i / half * width + half + i % half);
            var to = 4 * i;
            var alpha = Math.Clamp(shown[onBlack] - shown[onWhite] + 255, 0, 255);
            for (var colour = 0; colour < 3 && alpha > 0; colour++)
                cut[to + colour] = (byte)Math.Min(shown[onBlack + colour] * 255 / alpha, 255);
            cut[to + 3] = (byte)alpha;
        }
        return cut;
    }
}
