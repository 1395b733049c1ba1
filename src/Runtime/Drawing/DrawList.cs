using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>What there is to see in one frame, as quads from back to front. <see cref="World.Draw"/> fills it, with or without a window.</summary>
public sealed class DrawList
{
    // Each of a cut's four sides adds at most half as many corners as there are, even to a quad that crosses itself.
    const int MostCornersOnceCut = 20;

    // A graphics card mixes two pixels each way. A hair more than that, so that a page of double density is used as it is at 720p.
    const float MostShrinking = 2.1f;

    // With more, pictures would bleed across the gutters of their page.
    const int MostHalvings = 2;

    readonly List<Quad> _quads = [];
    readonly List<Batch> _batches = [];
    readonly Corner[] _outline = new Corner[MostCornersOnceCut], _halfCut = new Corner[MostCornersOnceCut];
    readonly Painter _painter;

    public DrawList() => _painter = new Painter(this);

    public ReadOnlySpan<Quad> Quads => CollectionsMarshal.AsSpan(_quads);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    /// <summary>What lies behind all quads.</summary>
    public Color Background { get; private set; }

    /// <summary>Set by whoever shows the list: its pixels to a screen unit.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Set by whoever shows the list; without it no letters are drawn.</summary>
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

    /// <summary>Adds what lies inside a rectangle, as a fan of quads.</summary>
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

    /// <summary>Keeps of an outline what lies no farther than a limit in one direction, and counts the corners left.</summary>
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
