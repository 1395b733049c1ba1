using SkiaSharp;

namespace Bake.Art;

/// <summary>Paints open ground in flat tones and dabs of the brush, because smooth gradients look computed; and the plants that grow on it.</summary>
sealed class Grass(Land land)
{
    // In screen units.
    const float DabsApart = 15, CoverApart = 15, VergeStride = 11, VergeWidth = 5, MeadowWidth = 90;
    const float KerbWidth = 4, FringeWidth = 14;
    const float Foreshortening = .56f, MeanLevel = 1.7f;
    const float FloorWash = .72f;   // how far a pavement hides the patches of colour under it
    const float ToneEdge = .05f;   // the part of a tone's range in which it blends into the next

    static readonly float[] ShadeRadii = [50, 33];
    static readonly Vector2 PatchSize = new(230, 130);
    static readonly Color WoodShade = Color.Hex(0x1E3868, .19f);

    readonly Luck _luck = land.Luck;
    readonly float _scale = land.Map.Scale;

    /// <param name="lift">How many tones lighter than usual the ground is.</param>
    public void Paint(SKCanvas canvas, SKRect area, float lift = 0)
    {
        Paint(canvas, area, land.Biome, lift);
        foreach (var (patch, shape) in land.Patches)
        {
            if (SKRect.Intersect(shape.Bounds, area) is not { IsEmpty: false } seen)
                continue;

            var tones = patch.Biome.Ground;
            if (patch.IsBuilt)
                canvas.Stroke(shape, WoodShade, KerbWidth * 2, shift: new Vector2(1, 2));
            else
                canvas.Stroke(shape, tones[1].Faded(.4f), FringeWidth * _scale);
            using (canvas.Within(shape))
                Paint(canvas, seen, patch.Biome, lift);
            if (patch.IsBuilt)
            {
                canvas.Stroke(shape, Lighting.LineColor(tones[3]).Faded(.7f), KerbWidth + 2, shift: new Vector2(0, .6f));
                canvas.Stroke(shape, tones[3], KerbWidth);
            }
        }
    }

    /// <summary>Paints the shade under trees, which runs together where they stand close.</summary>
    public void PaintShade(SKCanvas canvas, List<Prop> trees)
    {
        foreach (var radius in ShadeRadii)
        {
            using var pools = new SKPathBuilder();
            foreach (var tree in trees)
                pools.AddOval(Skia.Around(tree.Place, new Vector2(1, Foreshortening) * radius * tree.Scale));
            using var shade = pools.Detach();
            canvas.Fill(shade, WoodShade, shift: new Vector2(4, -3), blur: 2);
        }
    }

    /// <summary>Paints tufts and flowers: in drifts on open ground, and all along the roads.</summary>
    public void PaintCover(SKCanvas canvas)
    {
        var drifts = _luck.Scatter(land.Map.Sheet, CoverApart * _scale).Where(place => _luck.Happens(_luck.Hills(place / MeadowWidth, layer: 30) - .42f));
        var verges = land.Road.Walk(VergeStride * _scale)
            .Where(_ => _luck.Happens(.55f))
            .Select(step => step.Place + step.Across * _luck.Between(-1, 1) * VergeWidth);
        Prop.DrawAll(canvas, drifts.Concat(verges)
            .Where(place => land.FromRoad(place) > -1 && land.IsFirm(place, VergeWidth * 2))
            .Select(place => (Place: place, Biome: land.BiomeAt(place)))
            .Where(it => it.Biome.Cover.Length > 0)
            .Select(it => new Prop(_luck.OneOf(it.Biome.Cover), it.Biome.Palette, it.Place, _luck.Between(.7f, 1.2f) * _scale)));
    }

    void Paint(SKCanvas canvas, SKRect area, Biome biome, float lift)
    {
        using var patches = Skia.Compute(area, (int)area.Width + 1, (int)area.Height + 1, place => Tone(biome, Level(place) + lift));
        canvas.DrawImage(patches, area, Skia.Smooth);

        // Each dab is a little lighter or darker than its patch, so most of them show where two tones meet.
        foreach (var place in _luck.Scatter(area, DabsApart * _scale))
        {
            var tone = Tone(biome, Level(place) + lift + _luck.Between(-.5f, .5f)).Faded(.8f);
            canvas.Dab(place, new Vector2(_luck.Between(6, 17), _luck.Between(-.8f, .8f)) * _scale, _luck.Between(3, 6) * _scale, tone);
        }

        if (biome.Floor is { } floor)
        {
            using var wash = Skia.Brush(Tone(biome, MeanLevel + lift).Faded(FloorWash));
            canvas.DrawRect(area, wash);
            floor.Lay(canvas, area, biome.Ground, _luck, _scale);
        }
    }

    /// <summary>Returns which of the biome's tones a place has: 1.5 is half-way between the second and the third.</summary>
    float Level(Vector2 place) => MeanLevel + (_luck.RoughHills(place / (PatchSize * _scale)) - .5f) * 4.6f;

    static Color Tone(Biome biome, float level)
    {
        var tones = biome.Ground;
        level = Math.Clamp(level, 0, tones.Length - 1);
        var darker = Math.Min((int)level, tones.Length - 2);
        return Color.Mix(tones[darker], tones[darker + 1], Luck.Eased((level - darker - .5f) / ToneEdge + .5f));
    }
}
