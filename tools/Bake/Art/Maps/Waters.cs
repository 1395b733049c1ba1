/*
 * Paints a map's water from the shore inwards. Sand and earth are stroked round the outline first;
 * then two nested clips, the water's outline and the same outline moved down, confine the rest.
 * Between them the far bank stays visible. Later layers cover earlier ones, so depth comes before
 * ripples and foam comes last.
 */
using SkiaSharp;

namespace Bake.Art;

/// <summary>Paints lakes and streams: sand, a far bank, foam, bands of depth, ripples. Lengths are in screen units.</summary>
sealed class Waters(Land land)
{
    readonly Luck _luck = land.Luck;
    readonly Color[] _tones = land.Biome.Water, _earth = land.Biome.Road;
    readonly float _scale = land.Map.Scale;

    /// <summary>How much lower the water lies than the land. So the far bank can be seen, and the near one hides the water's edge.</summary>
    Vector2 Drop => new(0, 6 * _scale);

    public void Paint(SKCanvas canvas)
    {
        PaintShore(canvas);
        using var banks = canvas.Within(land.Water);
        canvas.Fill(land.Water, Color.Mix(_earth[0], _earth[1], .4f));

        using var surface = new SKPath(land.Water);
        // At scale 1 the surface lies 6 units lower. The earth just painted shows above it, and
        // the outer clip hides what sinks below the near bank.
        surface.Transform(SKMatrix.CreateTranslation(Drop.X, Drop.Y));
        using var wet = canvas.Within(surface);
        canvas.Fill(surface, _tones[0]);
        // The widest band goes first, so the narrower ones cover it near the shore. At scale 1 the
        // deepest tone is left beyond about 56 units.
        PaintBand(canvas, Color.Mix(_tones[0], _tones[1], .5f), reach: 56, hills: 50);
        PaintBand(canvas, _tones[1], reach: 35, hills: 52);
        PaintBand(canvas, _tones[2], reach: 15, hills: 54);
        PaintRipples(canvas);
        canvas.Stroke(surface, _tones[3].Faded(.22f), 11 * _scale);
        canvas.Stroke(surface, _tones[3], 3 * _scale);
        canvas.Stroke(land.Water, _tones[3], 3 * _scale);
    }

    void PaintShore(SKCanvas canvas)
    {
        using var sand = land.Water.Wobbled(_luck, by: 4 * _scale, wave: 34, layer: 56);
        canvas.Stroke(sand, land.Biome.Ground[0].Faded(.5f), 22 * _scale);
        canvas.Stroke(sand, _earth[2], 12 * _scale);
        canvas.Stroke(land.Water, _earth[1], 4 * _scale);
    }

    void PaintBand(SKCanvas canvas, Color tone, float reach, int hills)
    {
        using var shore = land.Water.Wobbled(_luck, by: reach * .3f * _scale, wave: 42, hills);
        using var layer = canvas.Melted(tone, radius: reach * .3f * _scale);
        // A stroke lies half on each side of its line, hence twice the reach; the clip removes the
        // landward half.
        canvas.Stroke(shore, tone, 2 * reach * _scale, Drop);
    }

    void PaintRipples(SKCanvas canvas)
    {
        // Places may fall outside the water, since the scatter covers its bounding box. Paint's
        // clip hides those ripples.
        foreach (var place in _luck.Scatter(SKRect.Intersect(land.Water.Bounds, land.Map.Sheet), apart: 32))
        {
            var half = new Vector2(_luck.Between(5, 15) * _scale, 0);
            var glint = _tones[3].Faded(_luck.Between(.15f, .5f));
            canvas.Dab(place, half, 2 * _scale, glint);
            canvas.Dab(place + new Vector2(half.X * .7f, 3.5f * _scale), half / 2, 1.5f * _scale, glint);
        }
    }
}
