using SkiaSharp;

namespace Bake.Art;

/// <summary>Packs named pictures into a page (one large picture), or several if needed. <see cref="Picture.All"/> reads them.</summary>
/// <param name="source">The line that a mistake is reported at if a picture is too large for a page.</param>
sealed class PageWriter(SourceLine source)
{
    /// <summary>Pixels per screen unit. So pictures are sharp in windows that are up to 1440 pixels high.</summary>
    public const float UsualDensity = 2;
    public const int LongestSide = 2048;

    // The window loads a whole page even for one picture, and once more to show it grey. With small pages, a whole battle fits into one texture.
    const int UsualSide = 512;

    // Clear pixels round every picture, and the grid that pictures are aligned to: otherwise neighbours would mix in smaller copies of the page.
    const int Gutter = 4;
    const int PackingEffort = 25, PhotoQuality = 92;

    readonly List<Entry> _entries = [];

    sealed record Entry(string Name, Cutout Cutout, float Density, bool Stretches, int Rim = 0)
    {
        public SKSizeI Room => new(RoomFor(Cutout.Width), RoomFor(Cutout.Height));

        static int RoomFor(int pixels) => (pixels + Gutter - 1) / Gutter * Gutter + Gutter;
    }

    /// <param name="stretches">True for a nine-slice, which stretches in the row and the column of its pivot.</param>
    /// <param name="rim">How many pixels on each side aren't shown. They keep the picture's edges from fading where it meets another one.</param>
    public void Add(string name, Cutout cutout, float density = UsualDensity, bool stretches = false, int rim = 0)
    {
        var entry = new Entry(name, cutout.Trimmed(), density, stretches, rim);
        if (Math.Max(entry.Room.Width, entry.Room.Height) + Gutter > LongestSide)
            throw source.Mistake($"'{name}' is {entry.Cutout.Width} x {entry.Cutout.Height} pixels, too large for a page");
        _entries.Add(entry);
    }

    /// <summary>Writes <c>pictures/NAME.webp</c> and <c>.page</c>. If there are more pages, they are named <c>NAME.2</c> and so on.</summary>
    public void Write(Output output, string name)
    {
        var waiting = new Queue<Entry>(_entries.OrderByDescending(entry => entry.Cutout.Height));
        for (var number = 1; waiting.Count > 0; number++)
        {
            var placed = FillPage(waiting);
            var (width, height) = (placed.Max(it => it.Corner.X + it.Entry.Room.Width), placed.Max(it => it.Corner.Y + it.Entry.Room.Height));
            using var page = Skia.Paint(width, height, canvas =>
                placed.ForEach(it => canvas.DrawImage(it.Entry.Cutout.Image, it.Corner.X, it.Corner.Y, SKSamplingOptions.Default)));
            using var pixels = page.PeekPixels();
            using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, PackingEffort))!;
            WriteFiles(output, number == 1 ? name : $"{name}.{number}", ".webp", page, file, placed);
            placed.ForEach(it => it.Entry.Cutout.Image.Dispose());
        }
    }

    /// <summary>Writes a large picture without clear pixels as a page of its own, with the picture's name.</summary>
    public static void WriteOpaque(Output output, string name, Cutout cutout, float density = UsualDensity)
    {
        using var pixels = cutout.Image.PeekPixels();
        using var file = pixels.Encode(new SKJpegEncoderOptions(PhotoQuality, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore))!;
        WriteFiles(output, name, ".jpg", cutout.Image, file, [(new Entry(name, cutout, density, Stretches: false), SKPointI.Empty)]);
    }

    /// <summary>Takes pictures from the queue and lays them in rows on a page. Those that don't fit on it stay in the queue.</summary>
    static List<(Entry Entry, SKPointI Corner)> FillPage(Queue<Entry> waiting)
    {
        var side = (int)Math.Sqrt(waiting.Sum(entry => (double)entry.Room.Width * entry.Room.Height));
        var widest = waiting.Max(entry => entry.Room.Width) + Gutter;
        var width = Math.Max(Math.Min(side + widest, UsualSide), widest);
        var placed = new List<(Entry, SKPointI)>();
        var corner = new SKPointI(Gutter, Gutter);
        var nextRow = Gutter;
        while (waiting.TryPeek(out var entry))
        {
            if (corner.X + entry.Room.Width > width)
                corner = new SKPointI(Gutter, nextRow);
            nextRow = Math.Max(nextRow, corner.Y + entry.Room.Height);
            if (placed.Count > 0 && nextRow > UsualSide)
                break;
            placed.Add((waiting.Dequeue(), corner));
            corner.X += entry.Room.Width;
        }
        return placed;
    }

    static void WriteFiles(Output output, string name, string ending, SKImage page, SKData file, List<(Entry Entry, SKPointI Corner)> placed)
    {
        string[] lines = [$"{Path.GetFileName(name)}{ending} {page.Width} {page.Height}", .. placed.Select(it => Describe(it.Entry, it.Corner)), ""];
        output.Write($"pictures/{name}{ending}", file.AsSpan());
        output.Write($"pictures/{name}.page", string.Join('\n', lines));
    }

    static string Describe(Entry entry, SKPointI corner)
    {
        var rim = entry.Rim;
        var width = entry.Cutout.Width - 2 * rim;
        var height = entry.Cutout.Height - 2 * rim;
        var pivot = entry.Cutout.Pivot - new Vector2(rim);
        var line = $"{entry.Name} {corner.X + rim} {corner.Y + rim} {width} {height} {entry.Density} {pivot.X} {pivot.Y}";

        // Only the pixels next to the pivot stretch: so narrow a middle holds no detail that could smear.
        return entry.Stretches ? $"{line} {pivot.X - 1} {height - pivot.Y - 1} {width - pivot.X - 1} {pivot.Y - 1}" : line;
    }
}
