using SkiaSharp;

namespace Bake.Art;

/// <summary>Parts laid over each other from back to front, written as <c>plinth | drum 0,-4 | pennant 0,-226,.8</c>.</summary>
sealed record Stack(Stack.Piece[] Pieces, Palette Palette)
{
    // A shadow falls a little to the right and lies flat; all in widths of the shadow.
    static readonly SKRect ShadowArea = new(-.38f, -.17f, .62f, .25f);
    static readonly Color ShadowColor = Color.Hex(0x1E1A3E, .38f);
    const float ShadowBlur = .035f;

    public sealed record Piece(Part Part, SKMatrix Place);

    public string Recipe => string.Join('\n', Pieces.Select(piece => $"{string.Join(',', piece.Place.Values)} {piece.Part.Recipe(Palette)}"));

    public SKRect Bounds => Pieces.Select(piece => piece.Place.MapRect(piece.Part.Bounds)).Aggregate(SKRect.Union);

    float ShadowWidth => Pieces[0].Part.ShadowWidth * Pieces[0].Place.ScaleX;
    SKRect Shadow => SKMatrix.CreateScale(ShadowWidth, ShadowWidth).MapRect(ShadowArea);

    /// <summary>Reads a line <c>NAME WORDS : PIECES</c>. Those of its words that hold a '=' and are no option bind colours.</summary>
    /// <param name="options">The words that the caller reads itself; one that takes a value ends in '='.</param>
    public static Stack Read(SourceLine line, ContentFiles files, params string[] options)
    {
        var colon = Array.IndexOf(line.Words, ":");
        if (colon < 1)
            throw line.Mistake("a picture is written as NAME : PART");

        var parts = PartLibrary.Of(files);
        Piece[] pieces = [.. string.Join(' ', line.Words[(colon + 1)..]).Split('|').Select(piece => ReadPiece(piece, line, parts))];
        string[] known = [.. options, .. pieces.SelectMany(piece => piece.Part.ColorNames).Select(name => name + '=')];
        if (line.Words[1..colon].Select(KeyOf).Except(known).FirstOrDefault() is { } unknown)
            throw line.Unknown("option or colour of its parts", unknown, known);
        return new Stack(pieces, Palette.Of(files).With(line.Words[1..colon].Where(word => !options.Contains(KeyOf(word))), line));

        static string KeyOf(string word) => word.Contains('=') ? word[..(word.IndexOf('=') + 1)] : word;
    }

    public static Stack Of(Part part, Palette palette) => new([new Piece(part, SKMatrix.Identity)], palette);

    public Cutout Paint(float pixelsPerUnit) => Cutout.Paint(Bounds, pixelsPerUnit, Draw);

    /// <summary>Standing on the ground, in the shadow that its first piece asks for.</summary>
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

    static Piece ReadPiece(string text, SourceLine line, PartLibrary parts) => text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var id] => new Piece(parts.Get(id, line), SKMatrix.Identity),
        [var id, var x, var y] => new Piece(parts.Get(id, line), SKMatrix.CreateTranslation(line.Float(x), line.Float(y))),
        [var id, var x, var y, var scale] =>
            new Piece(parts.Get(id, line), SKMatrix.CreateScaleTranslation(line.Float(scale), line.Float(scale), line.Float(x), line.Float(y))),
        _ => throw line.Mistake($"'{text.Trim()}' is no piece like drum 0,-4,1.1"),
    };

    void Draw(SKCanvas canvas)
    {
        DrawEach(Lighting.DrawEdge);
        DrawEach(Lighting.DrawFill);

        void DrawEach(Action<SKCanvas, Part, Palette> draw)
        {
            foreach (var piece in Pieces)
            {
                using var placed = new SKAutoCanvasRestore(canvas);
                canvas.Concat(piece.Place);
                draw(canvas, piece.Part, Palette);
            }
        }
    }
}
