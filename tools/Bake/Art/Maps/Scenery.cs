using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>What stands on a map and is sorted among the units: its pictures, and its objects in the map's template.</summary>
sealed class Scenery
{
    const float DepthPerHeight = .1f;   // z = y / 10, as units have it
    const float ShineDepth = -.0001f;   // what shines lies just before its prop

    readonly List<Standee> _standees = [];
    readonly PageWriter _page;

    /// <param name="Cutout">As it is shown at scale 1.</param>
    sealed record Standee(Cutout Cutout, Vector2 Place, float Scale, Color Tint, XElement Object);

    public Scenery(string name, Land land, IEnumerable<Prop> props)
    {
        _page = new PageWriter(land.Map.Head);
        var daylight = new Daylight(land);

        // Props of one part and hue share a picture, as large as the largest of them.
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

    /// <summary>All of it, as the game would show it.</summary>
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
