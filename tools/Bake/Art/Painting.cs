/*
 * Turns each text file of the folder into one job that bakes one picture. Reading runs line by
 * line: a line sets the sheet, density or light, or adds pieces to the list. A piece keeps the
 * light that holds when it is added, so a light line affects just the lines below it, while the
 * last sheet and density count for the whole picture. The job later draws the pieces in list
 * order, so later ones cover earlier ones.
 */
using SkiaSharp;

namespace Bake.Art;

/// <summary>A picture composed of parts from far to near, such as a view from the side. Each file in <c>art/paintings</c> makes one.</summary>
sealed class Painting
{
    const string Folder = "art/paintings/", Ending = ".txt";

    static readonly string[] Words = ["sheet", "density", "light", "put", "row"];

    readonly List<Piece> _pieces = [];
    /// <summary>
    /// The rows draw from this one generator in turn, so a new row line shifts the scatter of the
    /// rows after it.
    /// </summary>
    readonly Luck _luck = new(seed: 1);
    SKRect? _sheet;
    float _density = PageWriter.UsualDensity;
    Light _light = new(Color.White, Color.Clear);

    /// <summary>How time of day and distance change colours: these are multiplied by the tint, then covered by the haze as far as its alpha says.</summary>
    sealed record Light(Color Tint, Color Haze);

    sealed record Piece(Part Part, Palette Palette, SKMatrix Place, Light Light);

    public static IEnumerable<Job> Plan(ContentFiles files) => files.List(Folder, Ending).Select(path => PlanOne(files, path));

    static Job PlanOne(ContentFiles files, string path)
    {
        var painting = new Painting();
        var name = $"paintings/{path[Folder.Length..^Ending.Length]}";
        var head = new SourceLine(path, 1, []);
        var lines = files.Lines(path);
        lines.ForEach(line => painting.Read(line, files));
        // Write joins the bounds of the pieces without a start value, which would throw on an
        // empty list.
        if (painting._pieces.Count == 0)
            throw head.Mistake("this painting is empty");

        // The lines already state the places, so a part goes in once per palette, however often it
        // is placed.
        var pieces = painting._pieces.DistinctBy(piece => (piece.Part.Id, piece.Palette)).Select(piece => $"{piece.Light} {piece.Part.Recipe(piece.Palette)}");
        return new Job(name, string.Join('\n', [.. lines.Select(line => line.ToString()), .. pieces]), output => painting.Write(output, name, head));
    }

    void Read(SourceLine line, ContentFiles files)
    {
        var palette = Palette.Of(files).With(line.Words.Where(word => word.Contains('=')), line);
        switch (line.Words.Where(word => !word.Contains('=')).ToArray())
        {
            case ["sheet", var width, var height]:
                _sheet = Skia.Around(Vector2.Zero, new Vector2(line.Positive(width), line.Positive(height)) / 2);
                break;
            case ["density", var density]:
                _density = line.Positive(density);
                break;
            case ["light", var tint, var haze]:
                _light = new Light(ColorOf(tint), ColorOf(haze));
                break;
            case ["put", var id, .. var places]:
                foreach (var place in places.DefaultIfEmpty("0,0"))
                    Add(id, line.Place(place));
                break;
            // "row pine,oak 12 .8,1.1 -90,0 90,0" puts a pine or an oak about every 12 units, at
            // scales from .8 to 1.1. With fewer than two points the line falls through to the
            // mistake below.
            case ["row", var ids, var apart, var scales, .. { Length: > 1 } points]:
                foreach (var place in Row([.. points.Select(line.Point)], line.Positive(apart), line.Point(scales)))
                    Add(_luck.OneOf(ids.Split(',')), place);
                break;
            default:
                throw Words.Contains(line[0]) ? line.Mistake($"'{line}' has too many words or too few") : line.Unknown("word", line[0], Words);
        }

        Color ColorOf(string word) => palette.Find(word) ?? throw line.Unknown("colour", word, palette.Names);
        void Add(string id, SKMatrix place) => _pieces.Add(new Piece(PartLibrary.Of(files).Get(id, line), palette, place, _light));
    }

    /// <summary>Returns places that stray a little from a line through the points, the farthest first.</summary>
    List<SKMatrix> Row(Vector2[] points, float apart, Vector2 scales)
    {
        using var course = Curves.Through(points, closed: false);
        // As y points down, a smaller y is farther off. The list is complete before Read picks the
        // parts, which fixes the order of draws from the luck.
        return [.. course.Walk(apart).Select(step => At(step.Place, _luck.Between(scales.X, scales.Y))).OrderBy(place => place.TransY)];

        SKMatrix At(Vector2 place, float scale) => SKMatrix.CreateScaleTranslation(scale, scale, place.X + Stray(), place.Y + Stray());
        // With 12 apart, a coordinate strays by up to 4 either way, and x and y draw separately.
        float Stray() => _luck.Between(-apart, apart) / 3;
    }

    void Write(Output output, string name, SourceLine head)
    {
        if (_sheet is { } sheet)
        {
            PageWriter.WriteOpaque(output, name, Cutout.PaintSheet(sheet, _density, Draw), _density);
            return;
        }

        var page = new PageWriter(head);
        page.Add(name, Cutout.Paint(_pieces.Select(piece => piece.Place.MapRect(piece.Part.Bounds)).Aggregate(SKRect.Union), _density, Draw), _density);
        page.Write(output, name);
    }

    void Draw(SKCanvas canvas)
    {
        foreach (var (part, palette, place, light) in _pieces)
        {
            // Undoes the place after each piece, or the next one would be placed relative to it.
            using var placed = new SKAutoCanvasRestore(canvas);
            canvas.Concat(place);
            using (In(canvas, light, part.Bounds))
                Lighting.DrawEdge(canvas, part, palette);
            // Forms are filled one by one so that glowing ones can skip the light and still keep
            // their order among the others. Their edge, drawn above, is lit all the same.
            foreach (var form in part.Forms)
            {
                using var lit = form.Glows ? null : In(canvas, light, part.Bounds);
                Lighting.DrawFill(canvas, part with { Forms = [form] }, palette);
            }
        }
    }

    /// <summary>Applies a light to everything that is drawn until the result is disposed.</summary>
    static SKAutoCanvasRestore In(SKCanvas canvas, Light light, SKRect bounds)
    {
        var (tint, haze) = light;
        var clear = 1 - haze.A;
        // With tint .5, haze .8 and haze alpha .25, a channel of 1 becomes .5 * .75 + .8 * .25 =
        // .575. The last row leaves alpha as it was.
        using var filter = SKColorFilter.CreateColorMatrix(
        [
            tint.R * clear, 0, 0, 0, haze.R * haze.A,
            0, tint.G * clear, 0, 0, haze.G * haze.A,
            0, 0, tint.B * clear, 0, haze.B * haze.A,
            0, 0, 0, 1, 0,
        ]);
        using var paint = new SKPaint { ColorFilter = filter };
        // Must come before SaveLayer: it remembers the canvas's depth outside the layer, so that
        // disposing it closes the layer, which is when the filter takes effect.
        var restore = new SKAutoCanvasRestore(canvas);
        canvas.SaveLayer(bounds, paint);
        return restore;
    }
}
