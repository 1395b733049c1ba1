namespace Runtime;

/// <summary>The content of a file after its parts were copied in. Shared by all worlds, each of which builds its own prototype from it.</summary>
sealed class TemplatePlan
{
    /// <summary>The object tree of a template; null for a data file.</summary>
    public ObjectPlan? Root { get; set; }

    /// <summary>The content of a data file; null for a template.</summary>
    public RecordPlan? Data { get; set; }

    public List<ContentException> Mistakes { get; } = [];

    public static TemplatePlan Of(ContentFiles files, string path) => files.Shared(path, static (files, path) => new TemplatePlanner(files).Plan(path));
}

/// <summary>One object of a template, before it is made.</summary>
sealed class ObjectPlan(ObjectPlan? parent)
{
    public ObjectPlan? Parent => parent;
    public string Name { get; set; } = "object";
    public Dictionary<string, MarkupValue> Attributes { get; } = [];
    public List<RecordPlan> Components { get; } = [];
    public List<ObjectPlan> Children { get; } = [];

    /// <summary>If the object is made from a file: all objects in that file, and those that its root inherits, at any depth.</summary>
    public List<ObjectPlan> InItsFile { get; } = [];

    /// <summary>The object in its file that is marked <c>inner</c>, where new children go.</summary>
    public ObjectPlan? Inner { get; set; }

    /// <summary>True if the object's part couldn't be copied. That was reported, so mistakes that follow from it aren't.</summary>
    public bool LacksPart { get; set; }

    /// <summary>True if the class of one of its components wasn't found. Again, mistakes that follow from it aren't reported.</summary>
    public bool LacksClass { get; set; }

    public bool MayLackComponents => LacksPart || LacksClass;

    /// <summary>The object that gets the children written where this part is used.</summary>
    public ObjectPlan Innermost => Inner?.Innermost ?? this;

    /// <summary>The objects with this name in its file. A path like "bar/fill" is searched inside every bar.</summary>
    public List<ObjectPlan> FindInFile(string path) => path.Split('/', 2) is [var first, var rest]
        ? [.. FindInFile(first).SelectMany(it => it.FindInside(rest))]
        : InItsFile.FindAll(it => it.Name == path);

    /// <summary>Like <see cref="FindInFile"/>. If there is none, searches the children that were written where the part is used.</summary>
    public List<ObjectPlan> FindInside(string path)
    {
        if (path.Split('/', 2) is [var first, var rest])
            return [.. FindInside(first).SelectMany(it => it.FindInside(rest))];
        return FindInFile(path) is { Count: > 0 } found ? found : Innermost.Children.FindAll(it => it.Name == path);
    }

    /// <summary>True if the object with this path may be in a part that wasn't found.</summary>
    public bool MayLack(string path) =>
        LacksPart || (path.Split('/', 2) is [var first, var rest] && FindInside(first).Exists(it => it.MayLack(rest)));
}

/// <summary>A component, or a record inside one, with the values for its members.</summary>
sealed class RecordPlan(MarkupLine line)
{
    ClassPlan? _toClass;

    /// <summary>The line of the last element that changed it.</summary>
    public MarkupLine Line { get; set; } = line;

    /// <summary>Null for a record that has exactly its member's type.</summary>
    public Type? Class { get; set; }

    public Dictionary<string, MarkupValue> Values { get; } = [];
    public Dictionary<string, List<RecordPlan>> Records { get; } = [];

    /// <summary>The values of this record, and of all records inside it.</summary>
    public IEnumerable<MarkupValue> AllValues => Values.Values.Concat(Records.Values.SelectMany(records => records).SelectMany(record => record.AllValues));

    /// <summary>The roots of the files that chose its class. Members that aren't mentioned are searched there, as objects with the same name.</summary>
    public List<ObjectPlan> Homes { get; } = [];

    /// <summary>How to apply the plan to its class, which is the same in every world.</summary>
    public ClassPlan To(Type type) => _toClass ??= new ClassPlan(this, type);
}
