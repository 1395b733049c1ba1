/*
 * Chooses where trees and shrubs stand in the map's forests and in a strip along each side of the
 * map. Plant scatters candidate places over each area, Choose picks a plant by biome, grove and
 * distance from the edge, and the remaining tests reject it if it lacks room or firm ground or
 * would hide something. Accepted plants gather in one list that later candidates are tested
 * against, so the order of the areas matters.
 */
using SkiaSharp;

namespace Bake.Art;

/// <summary>Plants a map's forests and margins: groves, each mostly of one kind of tree, lower at the edge, and no tree that hides the play.</summary>
sealed class Woods(Land land)
{
    // In screen units, for trees of the usual size.
    const float TriesApart = 9, GroveWidth = 130, EdgeWidth = 46, MarginGap = 12, Overhang = 60;
    const float ShrubChance = .5f, StrayChance = .3f, RareHueChance = .06f;
    static readonly Vector2 TreeRoom = new(46, 30), SpotRoom = new(46, 30);

    readonly Luck _luck = land.Luck;
    readonly MapSource _map = land.Map;
    readonly List<Prop> _planted = [];

    /// <summary>
    /// Holds the things already on the map that no tree may hide, each with its foot and its
    /// bounds.
    /// </summary>
    readonly List<(Vector2 Foot, SKRect Bounds)> _sights =
    [
        .. land.Map.Props.Select(prop => (prop.Place, prop.Bounds)),
        .. land.Map.Figures.Select(figure => (figure.Foot, new Stack([figure]).Bounds)),
    ];

    /// <summary>
    /// Returns the working list itself, and a second call would add to it, so call this once for
    /// each object.
    /// </summary>
    public List<Prop> Plant()
    {
        foreach (var forest in _map.Forests.Append(Margin(side: -1)).Append(Margin(side: 1)).Where(forest => forest.Measure > 0))
        {
            using var area = Curves.Polygon(forest.Points);
            var reach = SKRect.Inflate(_map.Sheet, Overhang, Overhang);
            // Edges off the map don't count, so a wood doesn't thin out where it runs off the map.
            // A margin has no edge left and gets full depth.
            var edge = area.Walk(TriesApart).Select(step => step.Place).Where(IsOnMap).ToList();
            foreach (var place in _luck.Scatter(SKRect.Intersect(area.Bounds, reach), TriesApart * _map.Scale).Where(place => area.Contains(place)))
            {
                var depth = edge.Select(it => Vector2.Distance(it, place)).DefaultIfEmpty(float.MaxValue).Min() / (EdgeWidth * _map.Scale);
                if (Choose(place, Math.Min(depth, 1)) is { } plant && HasRoom(plant, forest.Measure) && land.IsFirm(place, TriesApart) && !HidesPlay(plant))
                    _planted.Add(plant);
            }
        }
        return _planted;
    }

    Course Margin(int side)
    {
        var inner = side * (_map.Size.X / 2 + MarginGap);
        var outer = side * (_map.Sheet.Right + Overhang);
        var bottom = _map.Sheet.Bottom + Overhang;
        return new Course(_map.Margin, [new(inner, -bottom), new(outer, -bottom), new(outer, bottom), new(inner, bottom)]);
    }

    bool IsOnMap(Vector2 place) => Math.Abs(place.X) < _map.Size.X / 2 && Math.Abs(place.Y) < _map.Size.Y / 2;

    /// <param name="depth">From 0 at the edge of the wood to 1 well inside.</param>
    Prop? Choose(Vector2 place, float depth)
    {
        var biome = land.BiomeAt(place);
        var grove = place / (GroveWidth * _map.Scale);
        if (biome.Trees.Length == 0)
            return null;

        var hue = _luck.Happens(RareHueChance) ? biome.Foliage[^1] : OfGrove(biome.Foliage[..Math.Max(1, biome.Foliage.Length - 1)], layer: 10);
        // The chance of a shrub falls from .5 at the edge to .25 at depth .25, and to nothing from
        // depth .5 on.
        return biome.Shrubs.Length > 0 && _luck.Happens(ShrubChance * (1 - depth * 2))
            ? new Prop(_luck.OneOf(biome.Shrubs), hue, place, _luck.Between(.7f, 1.1f) * _map.Scale)
            : new Prop(OfGrove(biome.Trees, layer: 11), hue, place, (_luck.Between(.72f, 1.02f) + depth * _luck.Between(.05f, .42f)) * _map.Scale);

        // With three kinds, a value of .7 gives index 2; a value of 1 would give 3, so the index
        // is capped.
        T OfGrove<T>(T[] kinds, int layer) =>
            _luck.Happens(StrayChance) ? _luck.OneOf(kinds) : kinds[Math.Min((int)(Luck.Eased(_luck.Hills(grove, layer)) * kinds.Length), kinds.Length - 1)];
    }

    /// <summary>
    /// Thickness divides the distance needed: two plants of scale 1 must be more than 46 apart
    /// sideways or 30 in depth, but at thickness 2 only 23 or 15.
    /// </summary>
    bool HasRoom(Prop plant, float thickness) =>
        _planted.TrueForAll(other => ((plant.Place - other.Place) / TreeRoom).Length() * thickness > (plant.Scale + other.Scale) / 2);

    bool HidesPlay(Prop plant)
    {
        var bounds = plant.Bounds;
        // The centre of a circle as wide as the plant, touching its top. Foot and crown must both
        // keep half that width from the road.
        var crown = new Vector2(bounds.MidX, bounds.Top + bounds.Width / 2);
        var room = SpotRoom * _map.Scale;
        return Math.Min(land.FromRoad(plant.Place), land.FromRoad(crown)) < bounds.Width / 2
            || _map.Spots.Exists(spot => SKRect.Inflate(bounds, room.X, room.Y).Contains(spot))
            || _sights.Exists(sight => bounds.Contains(sight.Foot) || (sight.Bounds with { Top = sight.Bounds.MidY }).Contains(plant.Place));
    }
}
