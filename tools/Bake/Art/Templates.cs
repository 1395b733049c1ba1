using System.Xml.Linq;

namespace Bake.Art;

/// <summary>Writes the elements of templates that the build makes.</summary>
static class Templates
{
    /// <param name="place">In screen units, with y down.</param>
    /// <param name="scale">Negative if the object is mirrored.</param>
    public static XElement Object(string? name, Vector2 place, float z, float scale, params object?[] content) => new("object",
        name == null ? null : new XAttribute("name", name),
        Attribute("x", InWorld(place).X), Attribute("y", InWorld(place).Y), Attribute("z", z),
        new XAttribute("scale", scale < 0 ? $"{scale:0.####},{-scale:0.####}" : $"{scale:0.####}"), content);

    public static XElement Sprite(string picture, string sortingLayer, Color? tint = null) => Visual("Sprite", new("picture", picture), sortingLayer, tint);

    public static XElement Puppet(Layer figure, Color? tint = null)
    {
        var puppet = Visual("Puppet", new("skin", figure.Skin!.Name), "unit", tint);
        puppet.SetAttributeValue("clip", figure.Clip);
        return puppet;
    }

    /// <summary>Writes places, in screen units with y down, as an attribute with world points. Null if there are none.</summary>
    public static XAttribute? Points(string name, IEnumerable<Vector2> places) =>
        string.Join(' ', places.Select(InWorld).Select(point => $"{point.X:0.###},{point.Y:0.###}")) is not "" and var points ? new(name, points) : null;

    public static Vector2 InWorld(Vector2 place) => new Vector2(place.X, -place.Y) / Screen.UnitsPerWorldUnit;

    static XAttribute Attribute(string name, float value) => new(name, $"{value:0.#####}");

    static XElement Visual(string kind, XAttribute what, string sortingLayer, Color? tint) =>
        new(kind, what, new XAttribute("sortingLayer", sortingLayer), tint == null ? null : new XAttribute("color", tint));
}
