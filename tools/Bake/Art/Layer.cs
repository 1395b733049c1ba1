using SkiaSharp;

namespace Bake.Art;

/// <summary>A part with its colours, at its place in a drawing.</summary>
sealed record Piece(Part Part, Palette Palette, SKMatrix Place)
{
    public SKRect Bounds => Place.MapRect(Part.Bounds);
}

/// <summary>Pieces that share one outline: all outlines are drawn before all fills, so that no line crosses a joint.</summary>
sealed record Layer(Piece[] Pieces)
{
    /// <summary>The figure that the layer shows. Null if it shows drawn parts.</summary>
    public FigureSkin? Skin { get; private init; }

    /// <summary>The name of the clip that was asked for. Null for the figure's usual one.</summary>
    public string? Clip { get; private init; }

    /// <summary>The figure's position and scale in the drawing.</summary>
    public SKMatrix Place { get; private init; } = SKMatrix.Identity;

    public Vector2 Foot => new(Place.TransX, Place.TransY);

    /// <summary>Reads <c>SKIN[:CLIP[:SECONDS]]</c> as a figure in that pose. By default, the clip is <c>idle</c> and the moment its start.</summary>
    public static Layer OfFigure(string word, SourceLine line, ContentFiles files)
    {
        var words = word.Split(':');
        var skin = SkinNamed(words[0], line, files);
        var rig = skin.Figure.Rig;
        var clip = words is [_, var name, ..] ? rig.Clip(name) ?? throw line.Unknown("clip", name, rig.Clips) : rig.Clip("idle");
        var parts = skin.PartsAt(clip, words is [_, _, var time] ? line.Float(time) : 0);
        if (parts.Count == 0)
            throw line.Mistake($"nothing of '{word}' is seen at that moment");
        return Of(skin, parts, files, clip is { IsBehind: true }) with { Clip = words.ElementAtOrDefault(1) };
    }

    public static FigureSkin SkinNamed(string name, SourceLine line, ContentFiles files) =>
        FigureSkin.Find(files, name) ?? throw line.Unknown("figure", name, Figure.Names(files));

    public static Layer Of(FigureSkin skin, IEnumerable<PosedPart> parts, ContentFiles files, bool behind = false)
    {
        var library = PartLibrary.Of(files, skin.Figure);
        var palette = skin.PaletteFrom(Palette.Of(files));
        return new Layer([.. parts.Select(it => new Piece(library.Get(it.Part, it.Line).Without(behind ? "front" : "back"), palette, it.Place.ToSkia()))])
        {
            Skin = skin,
        };
    }

    public Layer At(SKMatrix place) =>
        this with { Pieces = [.. Pieces.Select(piece => piece with { Place = place.PreConcat(piece.Place) })], Place = place.PreConcat(Place) };

    public void Draw(SKCanvas canvas)
    {
        DrawEach(Lighting.DrawEdge);
        DrawEach(Lighting.DrawFill);

        void DrawEach(Action<SKCanvas, Part, Palette> draw)
        {
            foreach (var piece in Pieces)
            {
                using var placed = new SKAutoCanvasRestore(canvas);
                canvas.Concat(piece.Place);
                draw(canvas, piece.Part, piece.Palette);
            }
        }
    }
}
