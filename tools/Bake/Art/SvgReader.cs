/*
 * Parses an SVG whose nesting has a fixed meaning: a child of the root is a part, a child of a
 * part is a form, and the elements in a form give its shapes. ReadShapes turns an element's fill
 * and stroke into areas, and Place moves them into the part's units. Settings such as fill come
 * from the nearest element that has them, but the transforms and opacities around a shape combine.
 * Mistakes name a line of the whole file, which LineOf works out.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>Reads parts from SVG. Only the few elements and attributes that flat drawings need are allowed.</summary>
/// <param name="firstLine">The line of the file at which the SVG begins.</param>
sealed partial class SvgReader(string file, int firstLine)
{
    const string UsualOutline = "4.2";
    const float StrokeFineness = 8;   // strokes are converted to areas that look smooth at this many pixels per unit

    static readonly string[] Classes = ["flat", "glow", "shines", "front", "back"];
    /// <summary>
    /// Allowed on the root as well as on a part, since parts inherit the root's values.
    /// </summary>
    static readonly string[] Settings = ["data-line", "data-depth", "data-shadow", "data-stands"];
    static readonly string[] Styles =
    [
        "class", "transform", "opacity", "fill", "fill-rule", "stroke", "stroke-width", "stroke-linecap", "stroke-linejoin",
        "data-blur", "data-depth", "data-fade",
    ];

    /// <summary>
    /// The keys are also the elements that may occur in a part; a g passes the check but draws
    /// nothing itself.
    /// </summary>
    static readonly Dictionary<string, string[]> Measures = new()
    {
        ["g"] = [],
        ["path"] = ["d"],
        ["circle"] = ["cx", "cy", "r"],
        ["ellipse"] = ["cx", "cy", "rx", "ry"],
        ["rect"] = ["x", "y", "width", "height", "rx"],
    };

    public List<Part> Read(string svg)
    {
        try
        {
            // Without SetLineInfo the elements would have no line numbers for LineOf.
            var root = XDocument.Parse(svg, LoadOptions.SetLineInfo).Root!;
            CheckAttributes(root, ["viewBox", .. Settings]);
            return [.. root.Elements().Select(ReadPart)];
        }
        catch (XmlException mistake)
        {
            // The parser counts lines from 1 and gives 0 when it knows none; Max then points at
            // the first line.
            throw new ContentException(file, firstLine + Math.Max(mistake.LineNumber, 1) - 1, mistake.Message);
        }
    }

    Part ReadPart(XElement group)
    {
        var line = LineOf(group);
        if (group.Name.LocalName != "g" || group.Attribute("id")?.Value is not { } id)
            throw line.Mistake("a part is written as <g id=\"name\">");
        CheckAttributes(group, ["id", "transform", .. Settings]);

        var outline = (Inherited(group, "data-line") ?? UsualOutline).Split(' ') switch
        {
            [var width] => new Outline(line.Float(width), IsSoft: false),
            [var width, "soft"] => new Outline(line.Float(width), IsSoft: true),
            _ => throw line.Mistake("data-line is a width, with or without 'soft' after it"),
        };
        // The root's attributes belong to the text because the part inherits from them, and its
        // recipe would otherwise miss a change there. Without data-stands, OneOf returns 0, the
        // index of "true", so a part stands unless told otherwise.
        return new Part(id, line, $"{string.Join(' ', group.Parent!.Attributes())} {group}", ReadForms(group), outline)
        {
            ShadowWidth = line.Float(Inherited(group, "data-shadow") ?? "0"),
            Stands = OneOf(group, "data-stands", "true", "false") == 0,
        };
    }

    Form[] ReadForms(XElement part)
    {
        var forms = new List<Form>();
        foreach (var element in part.Elements())
        {
            Shape[] shapes = [.. element.DescendantsAndSelf().SelectMany(ReadShapes)];
            if (shapes.Length == 0)
                throw LineOf(element).Mistake("this draws nothing: it needs a fill or a stroke");
            // A flat element joins the form before it and takes on that form's depth and classes;
            // the first in a part has none to join and becomes a form itself. Just the element's
            // own class counts here, not one deeper inside.
            if (ClassesOf(element).Contains("flat") && forms.Count > 0)
                forms[^1] = forms[^1] with { Shapes = [.. forms[^1].Shapes, .. shapes] };
            else
                forms.Add(new Form(shapes, ClassesOf(element), LineOf(element).Float(Inherited(element, "data-depth") ?? "1")));
        }
        return forms.Count > 0 ? [.. forms] : throw LineOf(part).Mistake("this part is empty");
    }

    /// <summary>
    /// Yields up to two shapes, the fill before the stroke. An element with neither, on itself or
    /// around it, yields none, unlike in standard SVG, where it would be filled with black.
    /// </summary>
    IEnumerable<Shape> ReadShapes(XElement element)
    {
        var kind = element.Name.LocalName;
        var line = LineOf(element);
        if (!Measures.TryGetValue(kind, out var measures))
            throw line.Mistake($"<{kind}> is not drawn; there are {string.Join(", ", Measures.Keys)}");
        CheckAttributes(element, [.. measures, .. Styles]);
        if (kind == "g")
            yield break;

        using var path = ReadPath(element);
        path.FillType = OneOf(element, "fill-rule", "nonzero", "evenodd") == 0 ? SKPathFillType.Winding : SKPathFillType.EvenOdd;
        // The copy is needed because Place transforms the area and the shape keeps it, while path
        // still serves the stroke and is then disposed.
        if (Inherited(element, "fill") is { } fill and not "none")
            yield return Place(element, new SKPath(path), fill);
        if (Inherited(element, "stroke") is { } stroke and not "none")
            yield return Place(element, StrokeOf(element, path), stroke);
    }

    SKPath ReadPath(XElement element)
    {
        using var path = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "circle":
                path.AddCircle(Number("cx", "0"), Number("cy", "0"), Number("r"));
                break;
            case "ellipse":
                path.AddOval(Skia.Around(new Vector2(Number("cx", "0"), Number("cy", "0")), new Vector2(Number("rx"), Number("ry"))));
                break;
            case "rect":
                path.AddRoundRect(SKRect.Create(Number("x", "0"), Number("y", "0"), Number("width"), Number("height")), Number("rx", "0"), Number("rx", "0"));
                break;
            // Just path gets here, as ReadShapes stops at g and refuses unknown elements.
            default:
                return SKPath.ParseSvgPathData(Text("d")) ?? throw LineOf(element).Mistake($"'{Text("d")}' is no path");
        }
        return path.Detach();

        string Text(string name, string? or = null) => element.Attribute(name)?.Value ?? or ?? throw LineOf(element).Mistake($"'{name}' is missing");
        float Number(string name, string? or = null) => LineOf(element).Float(Text(name, or));
    }

    SKPath StrokeOf(XElement element, SKPath path)
    {
        using var pen = Skia.Pen(Color.White, LineOf(element).Float(Inherited(element, "stroke-width") ?? "1"));
        // The casts rely on the words standing in the order of Skia's enums. Without the
        // attributes, the pen's round caps and joins give way to SVG's defaults, butt and miter.
        pen.StrokeCap = (SKStrokeCap)OneOf(element, "stroke-linecap", "butt", "round", "square");
        pen.StrokeJoin = (SKStrokeJoin)OneOf(element, "stroke-linejoin", "miter", "round", "bevel");
        return pen.GetFillPath(path, StrokeFineness) ?? throw LineOf(element).Mistake("this stroke has no width");
    }

    Shape Place(XElement element, SKPath area, string paint)
    {
        var line = LineOf(element);
        var opacity = 1f;
        var fade = FadeOf(element);
        if (paint is not ['$' or '#', ..])
            throw line.Mistake($"'{paint}' is no colour like $cloth or #2F6FC4");
        // Runs from the element outwards, so inner transforms apply first: x 3 under scale(2) in a
        // group with translate(10) becomes 6, then 16. Opacities multiply, so .5 within .5 gives
        // .25.
        foreach (var around in element.AncestorsAndSelf())
        {
            var transform = TransformOf(around);
            area.Transform(transform);
            fade = fade == null ? null : fade with { From = transform.MapPoint(fade.From), To = transform.MapPoint(fade.To) };
            opacity *= LineOf(around).Float(around.Attribute("opacity")?.Value ?? "1");
        }
        // Transforms do not scale the blur as they do the area, so it is given in the part's
        // units.
        var blur = line.Float(Inherited(element, "data-blur") ?? "0");
        return new Shape(area, paint.TrimStart('$'), opacity, blur, [.. element.AncestorsAndSelf().SelectMany(ClassesOf)], line) { Fade = fade };
    }

    /// <summary>
    /// The points are in the coordinates of the element that is drawn, even if a group around it
    /// has the attribute, since Place maps them through the element's own transform too.
    /// </summary>
    Fade? FadeOf(XElement element) => Inherited(element, "data-fade")?.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        null => null,
        [var from, var to, .. { Length: > 0 } paints] =>
            new Fade(LineOf(element).Point(from), LineOf(element).Point(to), [.. paints.Select(paint => paint.TrimStart('$'))]),
        _ => throw LineOf(element).Mistake("data-fade is two points and the colours to turn to, like 0,-40 0,0 $ember"),
    };

    SKMatrix TransformOf(XElement element)
    {
        var matrix = SKMatrix.Identity;
        // Cutting at ")" leaves "translate(4,2", which Separators splits into the name and its
        // numbers.
        foreach (var step in element.Attribute("transform")?.Value.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) ?? [])
        {
            var words = Separators().Split(step);
            // PreConcat makes the last step act first, as in SVG: "translate(10) scale(2)" takes x
            // 3 to 16, not 26.
            matrix = matrix.PreConcat((words[0], words[1..].Select(LineOf(element).Float).ToArray()) switch
            {
                ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                ("scale", [var both]) => SKMatrix.CreateScale(both, both),
                ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
                ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
                _ => throw LineOf(element).Mistake($"'{step})' is no translate, scale or rotate"),
            });
        }
        return matrix;
    }

    string[] ClassesOf(XElement element)
    {
        var classes = element.Attribute("class")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        return classes.Except(Classes).FirstOrDefault() is { } unknown ? throw LineOf(element).Unknown("class", unknown, Classes) : classes;
    }

    /// <summary>Returns the index of the attribute's word. Elements inherit attributes from those around them; if none has it, returns 0.</summary>
    int OneOf(XElement element, string attribute, params string[] words)
    {
        var word = Inherited(element, attribute) ?? words[0];
        return words.Contains(word) ? Array.IndexOf(words, word) : throw LineOf(element).Unknown(attribute, word, words);
    }

    void CheckAttributes(XElement element, string[] known)
    {
        // LINQ to XML lists namespace declarations such as xmlns among the attributes, so they are
        // let through here.
        if (element.Attributes().FirstOrDefault(it => !it.IsNamespaceDeclaration && !known.Contains(it.Name.LocalName)) is { } unknown)
            throw LineOf(element).Unknown("attribute", unknown.Name.LocalName, known);
    }

    static string? Inherited(XElement? element, string attribute) =>
        element == null ? null : element.Attribute(attribute)?.Value ?? Inherited(element.Parent, attribute);

    SourceLine LineOf(IXmlLineInfo element) => new(file, firstLine + element.LineNumber - 1, []);

    [GeneratedRegex(@"[\s,(]+")]
    private static partial Regex Separators();
}
