/*
 * Finds where lanes run over or near water and paints a wooden deck there. Paint first gathers the
 * planks as steps along the lanes, then joins their outlines into one path for the deck and one
 * for the beams. It draws from the bottom up: shadow, dark underside, planks, beams.
 */
using SkiaSharp;

namespace Bake.Art;

/// <summary>Lays planks between two beams wherever a road crosses water. Lengths are in screen units.</summary>
sealed class Bridges(Land land)
{
    const float PlankWidth = 8, Footing = 14, BeamWidth = 4.5f, Overhang = 1.12f;

    static readonly Color Shadow = Color.Hex(0x1E1A3E, .3f);

    readonly float _scale = land.Map.Scale;

    public void Paint(SKCanvas canvas)
    {
        List<(Curves.Step Step, float Reach)> planks = [];
        foreach (var (line, width) in land.Lanes)
        {
            // Where two roads run together, they share one bridge.
            var earlier = planks.ToList();
            // The copy holds only planks of earlier lanes. Compared with its own, a lane could
            // lose planks in a bend, where steps lie closer together.
            planks.AddRange(line.Walk(PlankWidth * _scale)
                .Where(step => IsOverWater(step) && !earlier.Exists(it => Vector2.Distance(it.Step.Place, step.Place) < PlankWidth * _scale))
                .Select(step => (step, width / 2 * Overhang)));
        }
        if (planks.Count == 0)
            return;

        var wood = land.Biome.Deck;
        var dark = Lighting.LineColor(wood);
        using var deck = new SKPathBuilder();
        using var beams = new SKPathBuilder();
        foreach (var (step, reach) in planks)
        {
            // Each piece is 12.8 long but steps are 8 apart, so neighbours overlap and leave no
            // gaps in bends.
            deck.AddPoly(Corners(step, reach, PlankWidth * .8f), close: true);
            var ends = Corners(step, reach, PlankWidth / 2);
            beams.AddPoly([ends[0], ends[3]], close: false);
            beams.AddPoly([ends[1], ends[2]], close: false);
        }

        using var underside = deck.Detach();
        canvas.Fill(underside, Shadow, shift: new Vector2(3, 13) * _scale, blur: 2);
        canvas.Fill(underside, dark, shift: new Vector2(0, 5) * _scale);
        canvas.Fill(underside, Color.Mix(dark, wood, .4f));
        foreach (var (step, reach) in planks)
        {
            // Planks are 6.88 long at steps of 8, so the darker deck shows between them.
            using var plank = Curves.Polygon(Corners(step, reach, PlankWidth * .43f).Select(corner => (Vector2)corner));
            canvas.Fill(plank, Color.Mix(wood, land.Biome.Road[3], land.Luck.Between(.1f, .55f)));
        }

        using var rails = beams.Detach();
        canvas.Stroke(rails, dark, (BeamWidth + 2.4f) * _scale, shift: new Vector2(0, .8f));
        canvas.Stroke(rails, wood, BeamWidth * _scale);
    }

    /// <summary>
    /// Looking 14 units back and ahead makes the bridge rest on both banks.
    /// </summary>
    bool IsOverWater(Curves.Step step) => ((float[])[-Footing, 0, Footing]).Any(ahead => land.Water.Contains(step.Place + step.Along * ahead * _scale));

    /// <summary>
    /// Paint's beams rely on this order: corners 0 and 3 share one side, 1 and 2 the other. Only
    /// halfWidth is scaled here, reach is not.
    /// </summary>
    SKPoint[] Corners(Curves.Step step, float reach, float halfWidth)
    {
        var across = step.Across * reach;
        var along = step.Along * halfWidth * _scale;
        return [step.Place - across - along, step.Place + across - along, step.Place + across + along, step.Place - across + along];
    }
}
