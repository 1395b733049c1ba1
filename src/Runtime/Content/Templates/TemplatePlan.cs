namespace Runtime;

/// <summary>What a file comes to once its parts are copied in. It is shared by all worlds, and each builds its own prototype from it.</summary>
sealed class TemplatePlan
{
    /// <summary>The object tree of a template.</summary>
    public ObjectPlan? Root { get; set; }

    /// <summary>What a data file holds.</summary>
    public RecordPlan? Data { get; set; }

    public List<ContentException> Mistakes { get; } = [];

    public static TemplatePlan Of(ContentFiles files, string path) => files.Shared(path, static (files, path) => new TemplatePlanner(files).Plan(path));
}

/// <summary>One object of a template.</summary>
sealed class ObjectPlan(ObjectPlan? parent)
{
    public ObjectPlan? Parent => parent;
    public string Name { get; set; } = "object";
    public Dictionary<string, MarkupValue> Attributes { get; } = [];
    public List<RecordPlan> Components { get; } = [];
    public List<ObjectPlan> Children { get; } = [];

    /// <summary>If it is made from a file: the objects written there and in what that file's root inherits, at any depth.</summary>
    public List<ObjectPlan> InItsFile { get; } = [];

    /// <summary>The object of its file that is marked <c>inner</c>.</summary>
    public ObjectPlan? Inner { get; set; }

    /// <summary>Its part couldn't be copied. That has been told; what follows from it needn't be.</summary>
    public bool LacksPart { get; set; }

    /// <summary>Likewise for the class of one of its components.</summary>
    public bool LacksClass { get; set; }

    public bool MayLackComponents => LacksPart || LacksClass;

    /// <summary>Where the children go that its user writes.</summary>
    public ObjectPlan Innermost => Inner?.Innermost ?? this;

    /// <summary>The objects of that name in its file; "bar/fill" goes on inside each bar.</summary>
    public List<ObjectPlan> FindInFile(string path) => path.Split('/', 2) is [var first, var rest]
        ? [.. FindInFile(first).SelectMany(it => it.FindInside(rest))]
        : InItsFile.FindAll(it => it.Name == path);

    /// <summary>Likewise, but else among the children that its user wrote.</summary>
    public List<ObjectPlan> FindInside(string path)
    {
        if (path.Split('/', 2) is [var first, var rest])
            return [.. FindInside(first).SelectMany(it => it.FindInside(rest))];
        return FindInFile(path) is { Count: > 0 } found ? found : Innermost.Children.FindAll(it => it.Name == path);
    }

    /// <summary>Whether the object of that path may lie in a part that wasn't found.</summary>
    public bool MayLack(string path) =>
        LacksPart || (path.Split('/', 2) is [var first, var rest] && FindInside(first).Exists(it => it.MayLack(rest)));
}

/// <summary>A component, or a record inside one, with the values that are written for its members.</summary>
sealed class RecordPlan(MarkupLine line)
{
    ClassPlan? _toClass;

    /// <summary>The last element that wrote on it.</summary>
    public MarkupLine Line { get; set; } = line;

    /// <summary>Null for a record that is of its member's type.</summary>
    public Type? Class { get; set; }

    public Dictionary<string, MarkupValue> Values { get; } = [];
    public Dictionary<string, List<RecordPlan>> Records { get; } = [];

    /// <summary>Its own, and those of the records inside it.</summary>
    public IEnumerable<MarkupValue> AllValues => Values.Values.Concat(Records.Values.SelectMany(records => records).SelectMany(record => record.AllValues));

    /// <summary>The roots of the files in which its left-out members look for their names: each that gave it a class.</summary>
    public List<ObjectPlan> Homes { get; } = [];

    /// <summary>What it says to the class that it makes. That is the same one in every world.</summary>
    public ClassPlan To(Type type) => _toClass ??= new ClassPlan(this, type);
}
