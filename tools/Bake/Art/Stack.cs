using SkiaSharp;

namespace Bake.Art;

/// <summary>
/// Parts and figures that lie over each other, from back to front, written as <c>plinth || drum 0,-4 | deck 0,-86 | @crews/archer 0,-90,.8</c>.
/// Each figure is a layer of its own, and a double bar begins a new layer. <c>^archer-0</c> inserts a whole tower.
/// </summary>
sealed record Stack(Layer[] Layers)
{
    // A shadow lies flat and falls a little to the right. These are multiples of its width.
    static readonly SKRect ShadowArea = new(-.38f, -.17f, .62f, .25f);
    static readonly Color ShadowColor = Color.Hex(0x1E1A3E, .38f);
    const float ShadowBlur = .035f;

    public string Recipe => string.Join("\n\n", Layers.Select(layer =>
        layer.Skin?.Name + layer.Clip + string.Join('\n', layer.Pieces.Select(piece => $"{string.Join(',', piece.Place.Values)} {piece.Part.Recipe(piece.Palette)}"))));

    public SKRect Bounds => Pieces.Select(piece => piece.Bounds).Aggregate(SKRect.Union);

    IEnumerable<Piece> Pieces => Layers.SelectMany(layer => layer.Pieces);
    float ShadowWidth => Pieces.First().Part.ShadowWidth * Math.Abs(Pieces.First().Place.ScaleX);
    SKRect Shadow => SKMatrix.CreateScale(ShadowWidth, ShadowWidth).MapRect(ShadowArea);

    /// <summary>Reads a line <c>NAME WORDS : PIECES</c>. Words like <c>cloth=red</c> set a colour, unless they are options of the caller.</summary>
    /// <param name="options">The words that the caller reads itself. One that takes a value ends with '='.</param>
    public static Stack Read(SourceLine line, ContentFiles files, params string[] options)
    {
        var colon = Array.IndexOf(line.Words, ":");
        if (colon < 1)
            throw line.Mistake("a picture is written as NAME : PART");

        var bindings = line.Words[1..colon].Where(word => !options.Contains(KeyOf(word))).ToList();
        var palette = Palette.Of(files).With(bindings.Where(word => word.Contains('=')), line);
        var stack = new Stack([.. string.Join(' ', line.Words[(colon + 1)..]).Split("||").SelectMany(text => ReadLayers(text, line, files, palette))]);

        string[] known = [.. options, .. stack.Pieces.SelectMany(piece => piece.Part.ColorNames).Select(name => name + '=')];
        return bindings.Select(KeyOf).Except(known).FirstOrDefault() is { } unknown ? throw line.Unknown("option or colour of its parts", unknown, known) : stack;

        static string KeyOf(string word) => word.Contains('=') ? word[..(word.IndexOf('=') + 1)] : word;
    }

    public static Stack Of(Part part, Palette palette, SKMatrix? place = null) => new([new Layer([new Piece(part, palette, place ?? SKMatrix.Identity)])]);

    /// <summary>Scales the drawing to fit a square with this side, centred on 0,0.</summary>
    public Stack Fitted(float side)
    {
        var bounds = Bounds;
        var scale = side / Math.Max(bounds.Width, bounds.Height);
        return At(SKMatrix.CreateScaleTranslation(scale, scale, -bounds.MidX * scale, -bounds.MidY * scale));
    }

    public Stack At(SKMatrix place) => new([.. Layers.Select(layer => layer.At(place))]);

    public Cutout Paint(float pixelsPerUnit) => Cutout.Paint(Bounds, pixelsPerUnit, Draw);

    /// <summary>Paints the drawing with the shadow of its first piece on the ground.</summary>
    public Cutout PaintWithShadow(float pixelsPerUnit)
    {
        var reach = ShadowWidth * ShadowBlur * Skia.BlurReach;
        return Cutout.Paint(SKRect.Union(Bounds, SKRect.Inflate(Shadow, reach, reach)), pixelsPerUnit, DrawWithShadow);
    }

    public void DrawWithShadow(SKCanvas canvas)
    {
        using var brush = Skia.Brush(ShadowColor, ShadowWidth * ShadowBlur);
        canvas.DrawOval(Shadow, brush);
        Draw(canvas);
    }

    public void Draw(SKCanvas canvas) => Array.ForEach(Layers, layer => layer.Draw(canvas));

    static List<Layer> ReadLayers(string text, SourceLine line, ContentFiles files, Palette palette)
    {
        var layers = new List<Layer>();
        foreach (var piece in text.Split('|'))
        {
            var words = piece.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var colors = words.Where(word => word.Contains('=')).ToList();
            var (id, place) = words.Except(colors).ToArray() switch
            {
                [var only] => (only, SKMatrix.Identity),
                [var name, var at] when at.Contains(',') => (name, line.Place(at)),
                _ => throw line.Mistake($"'{piece.Trim()}' is no piece like drum 0,-4,1.1"),
            };
            if (id.StartsWith('@'))
                layers.Add(Layer.OfFigure(id[1..], line, files).At(place));
            else if (id.StartsWith('^') && line.File != Towers.File)
                layers.AddRange(Towers.Get(files, id[1..], line).At(place).Layers);
            else
                Join(new Piece(PartLibrary.Of(files).Get(id, line), palette.With(colors, line), place));
        }
        return layers;

        void Join(Piece piece)
        {
            if (layers is [.., { Skin: null } last])
                layers[^1] = new Layer([.. last.Pieces, piece]);
            else
                layers.Add(new Layer([piece]));
        }
    }
}
