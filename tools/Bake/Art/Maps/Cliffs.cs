/*
 * Draws each plateau in layers: shadow, crags, rubble, lip, and last the grass, which hides
 * whatever hangs down inside the outline from the far edge. Crags and rubble come from one placing
 * method with different measures. Random choices are drawn from the land's shared Luck, so an
 * added or moved draw changes those after it.
 */
using SkiaSharp;

namespace Bake.Art;

/// <summary>Paints high ground: a wall of crags with smaller ones at its foot, under an edge of turf. Lengths are in screen units.</summary>
sealed class Cliffs(Land land, Grass grass)
{
    const float TurfThickness = 5, TurfStride = 11;

    static readonly Color Shadow = Color.Hex(0x22244E, .3f);

    readonly Luck _luck = land.Luck;

    public void Paint(SKCanvas canvas)
    {
        foreach (var (top, height) in land.Plateaus)
        {
            canvas.Fill(top, Shadow, shift: new Vector2(.25f, 1.3f) * height, blur: 4);
            // A taller crag also stands lower by the same amount, so only the feet vary: at height
            // 100, tops are 5 above the edge and feet 100 to 125 below.
            Prop.DrawAll(canvas, Crags(top, stride: height * .56f, drop: height, tall: height * 1.05f));
            Prop.DrawAll(canvas, Rubble(top, height));
            PaintLip(canvas, top);
            using var plateau = canvas.Within(top);
            if (SKRect.Intersect(top.Bounds, land.Map.Sheet) is { IsEmpty: false } seen)
                grass.Paint(canvas, seen, lift: 1.3f);
        }
    }

    /// <summary>Places crags along the cliff's edge, with their feet at least <paramref name="drop"/> below it.</summary>
    IEnumerable<Prop> Crags(SKPath top, float stride, float drop, float tall) =>
        from step in top.Walk(stride)
        let biome = land.BiomeAt(step.Place)
        where biome.Crags.Length > 0
        let part = _luck.OneOf(biome.Crags)
        let taller = _luck.Between(0, .24f) * tall
        select new Prop(part, biome.Palette, step.Place + new Vector2(0, drop + taller), (tall + taller) / (-part.Bounds.Top * Prop.UsualSize));

    /// <summary>
    /// At height 100, these tops are 78 below the edge, and about 55 of 100 stones are kept.
    /// </summary>
    IEnumerable<Prop> Rubble(SKPath top, float height) =>
        Crags(top, stride: height * .7f, drop: height * 1.2f, tall: height * .42f)
            .Where(_ => _luck.Happens(.55f))
            .Select(crag => crag with { Place = crag.Place + new Vector2(_luck.Between(-.3f, .3f) * height, 0) });

    void PaintLip(SKCanvas canvas, SKPath top)
    {
        var tones = land.BiomeAt(new Vector2(top.Bounds.MidX, top.Bounds.MidY)).Ground;
        using var lobes = new SKPathBuilder();
        foreach (var step in top.Walk(TurfStride))
            lobes.AddOval(Skia.Around(step.Place + new Vector2(0, 2), new Vector2(_luck.Between(7, 11), _luck.Between(5, 14))));
        using var turf = lobes.Detach();
        canvas.Fill(turf, Shadow, shift: new Vector2(1, TurfThickness));
        canvas.Stroke(turf, Lighting.LineColor(tones[3]), 1.8f);
        canvas.Fill(turf, tones[1]);
        // Raised by the thickness, the lighter tone leaves a strip of tones[1] visible below it as
        // the turf's side.
        canvas.Fill(turf, tones[3], shift: new Vector2(0, -TurfThickness));
    }
}
