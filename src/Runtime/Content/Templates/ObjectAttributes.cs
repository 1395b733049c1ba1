namespace Runtime;

/// <summary>The attributes that every object in a template can have, such as its name, its position and, on a canvas, the size of its box.</summary>
static class ObjectAttributes
{
    const float Middle = .5f;

    static readonly ImmutableArray<string> OfBox = ["width", "height", "anchor", "pivot"];

    /// <summary>What the attributes do, in the order of application: a pivot replaces the anchor's, and x and y are relative to both.</summary>
    static readonly ImmutableArray<(string Name, Action<Node, MarkupValue> Apply)> All =
    [
        ("tag", (node, value) => node.Tag = value.Text),
        ("layer", (node, value) => node.Layer = node.World.Contacts.LayerNamed(value.Text) ?? throw value.Mistake($"no layer '{value.Text}'")),
        ("active", (node, value) => node.Active = Literals.Bool(value)),
        ("angle", (node, value) => node.Angle = Literals.Float(value)),
        ("scale", (node, value) => node.Scale = Literals.Pair(value)),
        ("z", (node, value) => node.Position = node.Position with { Z = Literals.Float(value) }),
        ("anchor", (node, value) => Anchor(BoxOf(node), value)),
        ("pivot", (node, value) => BoxOf(node).pivot = Point(value) ?? throw value.IsNo("point like 'top left' or 0,1")),
        ("width", (node, value) => BoxOf(node).size = BoxOf(node).size with { X = Literals.Float(value) }),
        ("height", (node, value) => BoxOf(node).size = BoxOf(node).size with { Y = Literals.Float(value) }),
        ("x", (node, value) => Move(node, axis: 0, Literals.Float(value))),
        ("y", (node, value) => Move(node, axis: 1, Literals.Float(value))),
    ];

    public static IReadOnlySet<string> Names { get; } = All.Select(it => it.Name).Concat(["name", "inner"]).ToHashSet();

    /// <summary>
    /// True if an object needs a box, but none of its components is one. Its attributes can need a box, and so does a parent with a box: a child
    /// without one would be placed from the parent's pivot, and would move whenever the pivot changes.
    /// </summary>
    public static bool LacksBox(ObjectPlan plan, Node? parent) =>
        (OfBox.Any(plan.Attributes.ContainsKey) || parent?.Get<Box>() != null) && !plan.Components.Exists(it => it.Class!.IsAssignableTo(typeof(Box)));

    public static void Apply(ObjectPlan plan, Node node, List<ContentException> mistakes)
    {
        foreach (var (name, apply) in All)
        {
            if (plan.Attributes.TryGetValue(name, out var value))
                mistakes.Try(value.Line, value.Name, static it => it.apply(it.node, it.value), (apply, node, value));
        }
    }

    static Box BoxOf(Node node) => node.Get<Box>()!;

    static void Move(Node node, int axis, float to)
    {
        if (node.Get<Box>() is { } box)
            box.offset = box.offset.WithElement(axis, to);
        else
            node.Position = node.Position.WithElement(axis, to);
    }

    static void Anchor(Box box, MarkupValue value)
    {
        if (Point(value) is { } point)
        {
            box.anchorMin = point;
            box.anchorMax = point;
            box.pivot = point;
        }
        else if (value.Words().ConvertAll(Literals.Numbers) is [[var left, var bottom], [var right, var top]])
        {
            (box.anchorMin, box.anchorMax) = (new Vector2(left, bottom), new Vector2(right, top));
        }
        else
        {
            throw value.IsNo("anchor like 'top left', '0.3,1' or '0,0 1,1'");
        }
    }

    /// <summary>Reads a point of a box, as two shares or in words like "top left"; null if it is neither.</summary>
    static Vector2? Point(MarkupValue value)
    {
        if (Literals.Numbers(value) is [var across, var up])
            return new Vector2(across, up);

        float? x = null, y = null;
        foreach (var word in value.Words())
        {
            switch (word.Text)
            {
                case "left" when x == null: x = 0; break;
                case "right" when x == null: x = 1; break;
                case "bottom" when y == null: y = 0; break;
                case "top" when y == null: y = 1; break;
                case "centre": break;
                default: return null;
            }
        }
        return new Vector2(x ?? Middle, y ?? Middle);
    }
}
