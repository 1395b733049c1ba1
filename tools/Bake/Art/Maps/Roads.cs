/*
 * Paints a map's roads in layers, each over the one before. The verge comes first, then a clip to
 * the road's outline holds the surface, the worn tracks and either paving or ruts. Outline, litter
 * and bridges follow once that clip has ended, so they may reach past the road's edge.
 */
using SkiaSharp;

namespace Bake.Art;

/// <summary>Paints the roads: a little sunk, worn lighter in the middle, with ruts and stones. Lengths are in screen units.</summary>
sealed class Roads(Land land)
{
    readonly Luck _luck = land.Luck;
    readonly Color[] _tones = land.Biome.Road;
    readonly float _scale = land.Map.Scale;

    public void Paint(SKCanvas canvas)
    {
        PaintVerge(canvas);
        using (canvas.Within(land.Road))
        {
            canvas.Fill(land.Road, Color.Mix(_tones[0], _tones[1], .45f));
            // The clip stays in place while this fill moves down, so a strip of the first fill, up
            // to 3.5 units high at scale 1, remains along upper edges and makes the road look
            // sunk.
            canvas.Fill(land.Road, _tones[1], shift: new Vector2(1, 3.5f) * _scale);
            PaintTrack(canvas, widthPart: .76f, _tones[2], layer: 40);
            PaintTrack(canvas, widthPart: .42f, _tones[3], layer: 42);
            if (land.Biome.Roadway is { } roadway)
                roadway.Lay(canvas, SKRect.Intersect(land.Road.Bounds, land.Map.Sheet), _tones, _luck, _scale);
            else
                PaintRuts(canvas);
        }
        canvas.Stroke(land.Road, _tones[0].Faded(.6f), 1.1f * _scale);
        PaintLitter(canvas);
        new Bridges(land).Paint(canvas);
    }

    void PaintVerge(SKCanvas canvas)
    {
        // Undoes the clip when the method ends; otherwise the road itself would be missing where
        // it crosses water.
        using var dry = new SKAutoCanvasRestore(canvas);
        canvas.ClipPath(land.Water, SKClipOperation.Difference, antialias: true);
        using var verge = land.Road.Wobbled(_luck, by: 4 * _scale, wave: 19, layer: 44);
        canvas.Stroke(verge, land.Biome.Ground[0].Faded(.4f), 17 * _scale);
        canvas.Stroke(land.Road, land.Biome.Ground[3].Faded(.75f), 4 * _scale, shift: new Vector2(0, 1.5f));
    }

    void PaintTrack(SKCanvas canvas, float widthPart, Color tone, int layer)
    {
        foreach (var (line, width) in land.Lanes)
        {
            using var even = line.Widened(width * widthPart);
            using var track = even.Wobbled(_luck, by: width * .09f, wave: 30, layer);
            canvas.Fill(track, tone, shift: new Vector2(0, 1.5f));
        }
    }

    void PaintRuts(SKCanvas canvas)
    {
        foreach (var (line, width) in land.Lanes)
        {
            foreach (var step in line.Walk(stride: 7))
            {
                // In a lane 20 wide, a rut's centre lies up to 8 from the middle. Paint's clip
                // cuts off what crosses the road's edge.
                var aside = _luck.Between(-.4f, .4f);
                var tone = _luck.Happens(.6f) ? _tones[1].Faded(.35f) : _tones[3].Faded(.8f);
                canvas.Dab(step.Place + step.Across * aside * width, step.Along * _luck.Between(.1f, .3f) * width, _luck.Between(.03f, .06f) * width, tone);
            }
        }
    }

    /// <summary>
    /// The length test comes first, so OneOf doesn't have to choose from an empty array.
    /// </summary>
    void PaintLitter(SKCanvas canvas) => Prop.DrawAll(canvas,
        from lane in land.Lanes
        from step in lane.Line.Walk(stride: 16)
        where land.Biome.Litter.Length > 0 && _luck.Happens(.4f)
        let place = step.Place + step.Across * _luck.Between(-.44f, .44f) * lane.Width
        select new Prop(_luck.OneOf(land.Biome.Litter), land.Biome.Palette, place, _luck.Between(.6f, 1.1f) * _scale));
}
