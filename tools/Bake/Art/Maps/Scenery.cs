using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>Makes the pictures and template objects of everything that stands on a map. They are sorted among the units, who can walk behind them.</summary>
sealed class Scenery
{
    const float DepthPerHeight = .1f;   // z = y / 10, as for units
    const float ShineDepth = -.0001f;   // shining parts lie just before the rest of their prop

    readonly List<Standee> _standees = [];
    readonly PageWriter _page;

    /// <summary>Something that stands on the map: its picture, for the map's icon, and its object in the template.</summary>
    /// <param name="Cutout">The picture at scale 1.</param>
    sealed record Standee(Cutout Cutout, Vector2 Place, float Scale, Color Tint, XElement Object);

    public Scenery(string name, Land land, IEnumerable<Prop> props)
    {
        _page = new PageWriter(land.Map.Head);
        var daylight = new Daylight(land);

        // Props with the same part and colours share one picture, made in the size of the largest.
        foreach (var (number, alike) in props.GroupBy(prop => (prop.Part, prop.Palette, Math.Sign(prop.Scale))).Index())
        {
            var largest = alike.MaxBy(prop => Math.Abs(prop.Scale))!;
            var picture = $"maps/{name}/{largest.Part.Id}.{number}";
            Add(picture, alike, largest with { Part = largest.Part.Without("shines") }, daylight.At, depth: 0);
            Add($"{picture}.shine", alike, largest with { Part = largest.Part.Shining }, _ => Color.White, ShineDepth);
        }

        foreach (var figure in land.Map.Figures)
        {
            var place = figure.Foot;
            var tint = daylight.At(place);
            var still = new Stack([figure]).At(SKMatrix.CreateTranslation(-place.X, -place.Y)).Paint(PageWriter.UsualDensity);
            var puppet = Templates.Object(Path.GetFileName(figure.Skin!.Figure.Name), place, DepthAt(place), figure.Place.ScaleX / Figure.BattleSize, Templates.Puppet(figure, tint));
            _standees.Add(new Standee(still, place, 1, tint, puppet));
        }
    }

    public IEnumerable<XElement> Objects => _standees.Select(standee => standee.Object);

    public void Write(Output output, string name) => _page.Write(output, name);

    /// <summary>Draws all of the scenery as the game will show it, for the map's icon.</summary>
    public void Draw(SKCanvas canvas)
    {
        foreach (var (cutout, place, scale, tint, _) in _standees.OrderBy(standee => standee.Place.Y))
        {
            using var placed = new SKAutoCanvasRestore(canvas);
            using var tinted = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(tint.ToSkia(), SKBlendMode.Modulate) };
            canvas.Concat(Skia.Place(place, scale / PageWriter.UsualDensity));
            canvas.DrawImage(cutout.Image, -cutout.Pivot.X, -cutout.Pivot.Y, Skia.Shrinking, tinted);
        }
    }

    void Add(string picture, IEnumerable<Prop> alike, Prop largest, Func<Vector2, Color> tintAt, float depth)
    {
        if (largest.Part.Forms.Length == 0)
            return;

        var cutout = largest.Stack.PaintWithShadow(PageWriter.UsualDensity);
        _page.Add(picture, cutout);
        foreach (var prop in alike)
        {
            var scale = prop.Scale / largest.Scale;
            var tint = tintAt(prop.Place);
            var sprite = Templates.Object(null, prop.Place, DepthAt(prop.Place) + depth, scale, Templates.Sprite(picture, "unit", tint));
            _standees.Add(new Standee(cutout, prop.Place, scale, tint, sprite));
        }
    }

    static float DepthAt(Vector2 place) => Templates.InWorld(place).Y * DepthPerHeight;
}
