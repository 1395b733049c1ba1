using SkiaSharp;

namespace Bake.Art;

/// <summary>A part in its colours and in its place.</summary>
sealed record Piece(Part Part, Palette Palette, SKMatrix Place)
{
    public SKRect Bounds => Place.MapRect(Part.Bounds);
}

/// <summary>Pieces within one outline: all their edges are drawn before their fills, which makes clean joints.</summary>
sealed record Layer(Piece[] Pieces)
{
    /// <summary>The figure that it shows, if it is one.</summary>
    public FigureSkin? Skin { get; private init; }

    /// <summary>The clip that it was asked to hold, if not its usual one.</summary>
    public string? Clip { get; private init; }

    /// <summary>Where that figure stands.</summary>
    public SKMatrix Place { get; private init; } = SKMatrix.Identity;

    public Vector2 Foot => new(Place.TransX, Place.TransY);

    /// <summary>A figure that holds still, asked for as <c>SKIN[:CLIP[:SECONDS]]</c>: unless told otherwise, as its idle clip begins.</summary>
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
