using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>What a world shows in one frame, as quads from back to front. <see cref="World.Draw"/> fills it, with or without a window.</summary>
public sealed class DrawList
{
    // Enough for the corners of a quad once it is cut along four sides. Each cut adds at most half as many as there are, even if the quad
    // crosses itself.
    const int MostCornersOnceCut = 20;

    // How many pixels of an image may share one pixel of the frame, in each direction, before it is drawn from a copy of half the size. Graphics
    // cards average two. Slightly more are allowed, so that images with two pixels per screen unit are used unchanged at 720p.
    const float MostShrinking = 2.1f;

    // How often the size of an image is halved at most. Otherwise, the pictures on it would bleed into their neighbours.
    const int MostHalvings = 2;

    readonly List<Quad> _quads = [];
    readonly List<Batch> _batches = [];
    readonly Corner[] _outline = new Corner[MostCornersOnceCut], _halfCut = new Corner[MostCornersOnceCut];
    readonly Painter _painter;

    public DrawList() => _painter = new Painter(this);

    public ReadOnlySpan<Quad> Quads => CollectionsMarshal.AsSpan(_quads);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    /// <summary>The colour behind all quads.</summary>
    public Color Background { get; private set; }

    /// <summary>Pixels per screen unit. Set by the code that made the list.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Makes the pictures of letters. Set by the code that made the list; if null, no text is drawn.</summary>
    public IGlyphs? Glyphs { get; set; }

    internal void Fill(World world)
    {
        _quads.Clear();
        _batches.Clear();
        Camera? camera = null;
        var view = Matrix3x2.Identity;
        _painter.ForgetFigures();
        foreach (ref readonly var shown in world.DrawOrder.BackToFront())
        {
            if (shown.Camera != camera)
            {
                camera = shown.Camera;
                view = shown.Camera?.View ?? Matrix3x2.Identity;
                _painter.ForgetFigures();
            }

            _painter.Begin(shown, view);
            try
            {
                shown.Visual.Draw(_painter);
            }
            catch (Exception error)
            {
                world.ReportFailure(shown.Visual, error, nameof(Visual.Draw));
            }
        }
        Background = world.DrawOrder.Background;
    }

    internal void Add(in Quad quad) => Add(quad, HalvingsFor(quad));

    /// <summary>Adds the part of a quad that lies inside a rectangle, as several quads if necessary.</summary>
    internal void AddCut(in Quad quad, Rect cut)
    {
        _outline[0] = quad.A;
        _outline[1] = quad.B;
        _outline[2] = quad.C;
        _outline[3] = quad.D;
        var count = CutOff(_outline, 4, _halfCut, Vector2.UnitX, cut.Max.X);
        count = CutOff(_halfCut, count, _outline, -Vector2.UnitX, -cut.Min.X);
        count = CutOff(_outline, count, _halfCut, Vector2.UnitY, cut.Max.Y);
        count = CutOff(_halfCut, count, _outline, -Vector2.UnitY, -cut.Min.Y);
        var halvings = HalvingsFor(quad);
        for (var i = 1; i < count - 1; i += 2)
            Add(quad with { A = _outline[0], B = _outline[i], C = _outline[i + 1], D = _outline[Math.Min(i + 2, count - 1)] }, halvings);
    }

    void Add(in Quad quad, int halvings)
    {
        if (_batches is [.., var last] && last.Page == quad.Picture.Page && last.Look == quad.Look && last.Halvings == halvings)
            _batches[^1] = last with { Count = last.Count + 1 };
        else
            _batches.Add(new Batch(quad.Picture.Page, quad.Look, _quads.Count, 1, halvings));
        _quads.Add(quad);
    }

    int HalvingsFor(in Quad quad) => Math.Max(HalvingsAlong(quad.A, quad.B, quad.Picture), HalvingsAlong(quad.B, quad.C, quad.Picture));

    int HalvingsAlong(in Corner from, in Corner to, Picture picture)
    {
        var onPage = ((to.Part - from.Part) * picture.Area.Size).Length();
        var room = Vector2.Distance(from.Place, to.Place) * PixelsPerUnit * MostShrinking;
        var halvings = 0;
        while (halvings < MostHalvings && onPage > room * (1 << halvings))
            halvings++;
        return halvings;
    }

    /// <summary>Cuts off what lies beyond a limit in one direction, and returns the number of corners in <paramref name="kept"/>.</summary>
    static int CutOff(Corner[] outline, int count, Corner[] kept, Vector2 outwards, float limit)
    {
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % count]);
            var (fromBeyond, toBeyond) = (Vector2.Dot(from.Place, outwards) - limit, Vector2.Dot(to.Place, outwards) - limit);
            if (fromBeyond <= 0)
                kept[keptCount++] = from;
            if (fromBeyond * toBeyond < 0)
                kept[keptCount++] = Corner.Mix(from, to, fromBeyond / (fromBeyond - toBeyond));
        }
        return keptCount;
    }
}
