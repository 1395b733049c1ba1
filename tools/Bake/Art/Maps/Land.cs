using SkiaSharp;

namespace Bake.Art;

/// <summary>The outlines of a map's roads, waters and cliffs, which all painters of the map use.</summary>
sealed class Land
{
    const float Beyond = 400;   // screen units that roads and streams run on past the map's edge, well beyond the margin

    // The width of a road for enemies, who walk in three lanes, and how far before a corner it begins to turn. If it turned earlier, it would cut
    // across the build spots inside its bends.
    const float LaneWidth = 1.24f * Screen.UnitsPerWorldUnit, BendReach = 1.5f * Screen.UnitsPerWorldUnit;

    /// <summary>How far roads are painted above where enemies walk. Otherwise those on the upper lane would seem to walk beside the road.</summary>
    static readonly Vector2 Lift = new(0, -.07f * Screen.UnitsPerWorldUnit);

    static readonly Vector2[] Sides = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    readonly (Vector2 Place, float Reach)[] _roadSteps;

    public Land(MapSource map)
    {
        Map = map;
        Luck = new Luck(map.Seed);
        Ways = [.. map.Lanes.Select(corners => Curves.Rounded(corners, BendReach))];
        Lanes =
        [
            .. map.Lanes.Select(corners => (Curves.Rounded(RunningOn([.. corners.Select(corner => corner + Lift)]), BendReach), LaneWidth)),
            .. map.Roads.Select(road => (Curves.Through(RunningOn(road.Points), closed: false), road.Measure)),
        ];
        _roadSteps = [.. Lanes.SelectMany(lane => lane.Line.Walk(lane.Width / 4).Select(step => (step.Place, lane.Width / 2)))];
        Road = Curves.Joined(Lanes.Select(lane => lane.Line.Widened(lane.Width)), map.Head).Wobbled(Luck, by: 3.5f * map.Scale, wave: 38)
            .Wobbled(Luck, by: 1.3f * map.Scale, wave: 10, layer: 2);

        var streams = map.Streams.Select(stream => Curves.Through(RunningOn(stream.Points), closed: false).Widened(stream.Measure));
        Water = Curves.Joined(map.Lakes.Select(lake => Curves.Through(lake, closed: true)).Concat(streams), map.Head).Wobbled(Luck, by: 6, wave: 44);
        Plateaus = [.. map.Cliffs.Select(cliff => (Curves.Through(cliff.Points, closed: true).Wobbled(Luck, by: 7, wave: 36), cliff.Measure))];
        Patches =
        [
            .. map.Patches.Select(patch => (patch, patch.IsBuilt
                ? Curves.Polygon(patch.Points)
                : Curves.Through(patch.Points, closed: true).Wobbled(Luck, by: 9, wave: 40).Wobbled(Luck, by: 3, wave: 11, layer: 4))),
        ];
    }

    public MapSource Map { get; }
    public Biome Biome => Map.Biome;
    public Luck Luck { get; }

    /// <summary>The middle lines of the roads that enemies walk, from where they appear to where they leave.</summary>
    public SKPath[] Ways { get; }

    /// <summary>The line and width of every road, as it is painted.</summary>
    public (SKPath Line, float Width)[] Lanes { get; }
    public SKPath Road { get; }
    public SKPath Water { get; }
    public (SKPath Top, float Height)[] Plateaus { get; }
    public (Patch Patch, SKPath Area)[] Patches { get; }

    public Biome BiomeAt(Vector2 place) => Patches.LastOrDefault(it => it.Area.Contains(place)).Patch?.Biome ?? Biome;

    /// <summary>Returns the distance to the edge of the nearest road. It is negative on a road.</summary>
    public float FromRoad(Vector2 place)
    {
        var nearest = float.MaxValue;
        foreach (var (step, reach) in _roadSteps)
            nearest = Math.Min(nearest, Vector2.Distance(place, step) - reach);
        return nearest;
    }

    /// <summary>True if there is neither water nor the face of a cliff at this distance to the left, to the right, above and below.</summary>
    public bool IsFirm(Vector2 place, float reach) => Sides.Select(side => place + side * reach).All(near => !Water.Contains(near) && !IsCliff(near));

    bool IsCliff(Vector2 place) => Plateaus.Any(plateau =>
        !plateau.Top.Contains(place)
        && Enumerable.Range(1, 4).Any(quarter => plateau.Top.Contains(place with { Y = place.Y - plateau.Height * quarter / 4 })));

    /// <summary>Lengthens a road or stream that leaves the map at a side, so that it crosses the margin too.</summary>
    Vector2[] RunningOn(Vector2[] points)
    {
        return [.. Onward(points[0]).Reverse(), .. points, .. Onward(points[^1])];

        IEnumerable<Vector2> Onward(Vector2 end) => Math.Abs(end.X) < Map.Size.X / 2
            ? []
            : Enumerable.Range(1, 4).Select(quarter => end + new Vector2(Math.Sign(end.X) * Beyond * quarter / 4, Luck.Between(-4, 4) * quarter));
    }
}
