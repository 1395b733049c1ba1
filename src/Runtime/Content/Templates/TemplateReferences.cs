namespace Runtime;

/// <summary>Finds what the values of a prototype refer to: its own objects and components, positions, or other prototypes.</summary>
/// <remarks>A result is empty if an earlier mistake, which is reported itself, makes it impossible to find.</remarks>
sealed class TemplateReferences(World world, Dictionary<ObjectPlan, Node> nodes, Prototypes prototypes, Prototype prototype)
{
    public Node NodeOf(ObjectPlan plan) => nodes[plan];

    /// <summary>Reads a value as this type. With <paramref name="several"/>, a name stands for all that have it; otherwise, for one.</summary>
    public List<object> Read(MarkupValue value, Type type, bool several) => TemplateMember.HowWritten(type) switch
    {
        WrittenAs.Literal => [Literals.Read(value, type, world.Content)],
        WrittenAs.Reference when value.Text.StartsWith('#') => InFile(value, type, several),
        WrittenAs.Reference when type == typeof(Node) && value.Text.Contains(',') => [MakePlace(value)],
        WrittenAs.Reference => OfFile(value, type),
        WrittenAs.Record => throw value.Mistake($"{value.Name} is written as an element: <{value.Name} … />"),
        _ => throw value.Mistake($"{value.Name} can't be set in a file, because its type is {type.Name.Split('`')[0]}"),
    };

    public static object? ComponentOf(Node node, Type type, object? but = null)
    {
        foreach (var component in node.ComponentSpan)
        {
            if (component != but && type.IsInstanceOfType(component))
                return component;
        }
        return null;
    }

    /// <summary>The object itself if the type is <see cref="Node"/>, otherwise its first component of the type. Null if there is none.</summary>
    public static object? AsType(Node node, Type type) => type.IsInstanceOfType(node) ? node : ComponentOf(node, type);

    /// <summary>These objects, or their components of this type. Without <paramref name="several"/>, two are a mistake.</summary>
    public List<object> Pick(List<ObjectPlan> named, Type type, bool several, MarkupLine line)
    {
        if (named.Count > 1 && !several)
            throw line.Mistake($"two objects are named '{named[0].Name}'");

        var picked = new List<object>(named.Count);
        foreach (var plan in named)
        {
            if (AsType(nodes[plan], type) is { } found)
                picked.Add(found);
            else if (!plan.MayLackComponents)
                throw line.Mistake($"'{plan.Name}' has no {type.Name}");
        }
        return picked;
    }

    List<object> InFile(MarkupValue value, Type type, bool several)
    {
        if (value.Named.Count > 0 || value.Root?.MayLack(value.Text[1..]) == true)
            return Pick(value.Named, type, several, value.Line);
        throw value.Mistake($"no object '{value.Text[1..]}' in this file{Spelling.Hint(value.Text[1..], value.Root?.InItsFile.Select(it => it.Name) ?? [])}");
    }

    Node MakePlace(MarkupValue value) => value.Root is { } root
        ? new Node(value.Name, nodes[root]) { Position = Literals.Place(value) }
        : throw value.Mistake($"{value.Name}: a position is relative to an object, and a data file has none");

    List<object> OfFile(MarkupValue name, Type type)
    {
        var other = prototypes.NamedBy(prototype, name) ?? throw TemplateIndex.Of(world.Content.Files).Missing(name);
        prototype.Needs.Add((other, name));
        if (other.Made is Node root && AsType(root, type) is { } found)
            return [found];
        return other.Mistakes.Count > 0 ? [] : throw name.Mistake($"'{name.Text}' has no {type.Name}");
    }
}
