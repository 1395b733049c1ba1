namespace Runtime;

/// <summary>The edges of a nine-slice picture, in screen units. They keep their size while the middle is stretched.</summary>
public readonly record struct Borders(float Left, float Bottom, float Right, float Top);

/// <summary>An image that holds one or more pictures: a file made by the build, or pixels made while the game runs, such as letters.</summary>
/// <param name="file">The path of the image among the content files; null for a page made while the game runs.</param>
/// <param name="pixels">Premultiplied RGBA, top row first.</param>
public sealed class Page(int width, int height, string? file, byte[]? pixels = null)
{
    public int Width => width;
    public int Height => height;
    public string? File => file;
    public byte[]? Pixels => pixels;
}

/// <summary>A rectangle on a page, and the size at which it is shown if nothing stretches it.</summary>
/// <param name="area">The rectangle, in the page's pixels from its top left. <c>Min</c> is the picture's top left corner.</param>
public sealed class Picture(string name, Page page, Rect area, Vector2 size, Vector2 pivot, Borders borders = default)
{
    public string Name => name;
    public Page Page => page;
    public Rect Area => area;

    /// <summary>The size in screen units or, for a letter, in pixels.</summary>
    public Vector2 Size => size;

    /// <summary>The point by which sprites and bones hold the picture, from its bottom left and in the units of <see cref="Size"/>.</summary>
    public Vector2 Pivot => pivot;
    public Borders Borders => borders;

    /// <summary>The rectangle that the picture covers when its pivot is at 0, 0.</summary>
    public Rect Bounds => new(-pivot, size - pivot);

    /// <summary>
    /// All pictures by name. The build writes a <c>.page</c> file beside each page: first <c>IMAGE WIDTH HEIGHT</c>, then for each picture
    /// <c>NAME X Y WIDTH HEIGHT DENSITY PIVOT_X PIVOT_Y [LEFT BOTTOM RIGHT TOP]</c>. All are in pixels: X and Y from the page's top left, the pivot
    /// from the picture's, and the last four are the widths of the borders. Density is pixels per screen unit.
    /// </summary>
    public static IReadOnlyDictionary<string, Picture> All(ContentFiles files) => files.Shared(ContentFiles.Built + "pictures", ReadPages);

    public override string ToString() => name;

    static Dictionary<string, Picture> ReadPages(ContentFiles files, string folder)
    {
        var pictures = new Dictionary<string, Picture>();
        foreach (var path in files.List(folder, ".page"))
        {
            var lines = files.Lines(path);
            var page = new Page(lines[0].Int(1), lines[0].Int(2), path[..(path.LastIndexOf('/') + 1)] + lines[0][0]);
            foreach (var line in lines.Skip(1))
            {
                if (!pictures.TryAdd(line[0], Read(line, page)))
                    throw line.Mistake($"two pictures are named '{line[0]}'");
            }
        }
        return pictures;
    }

    static Picture Read(SourceLine line, Page page)
    {
        var corner = new Vector2(line.Int(1), line.Int(2));
        var pixels = new Vector2(line.Int(3), line.Int(4));
        var density = line.Float(5);
        var pivot = new Vector2(line.Float(6), pixels.Y - line.Float(7));
        var borders = line.Count > 8 ? new Borders(Units(8), Units(9), Units(10), Units(11)) : default;
        return new Picture(line[0], page, new Rect(corner, corner + pixels), pixels / density, pivot / density, borders);

        float Units(int word) => line.Float(word) / density;
    }
}
