namespace Runtime;

/// <summary>What a file describes, with the files that it uses copied in. All worlds share it, and each makes its own objects from it.</summary>
sealed class TemplatePlan
{
    /// <summary>The object tree of a template. Null for a data file, or if a mistake prevents it.</summary>
    public ObjectPlan? Root { get; set; }

    /// <summary>What a data file describes. Null for a template, or if a mistake prevents it.</summary>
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

    /// <summary>If this object is made from a file: all other objects of that file and those that it extends, but not of others used there.</summary>
    public List<ObjectPlan> InItsFile { get; } = [];

    /// <summary>The object marked <c>inner</c> in the file that this one is made from. Children written where the file is used go there.</summary>
    public ObjectPlan? Inner { get; set; }

    /// <summary>True after a mistake that may leave out much of the object, such as a missing file. Helps not to report what follows.</summary>
    public bool LacksPart { get; set; }

    /// <summary>True if the class of one of its components wasn't found. Helps to report only that, not what follows from it.</summary>
    public bool LacksClass { get; set; }

    public bool MayLackComponents => LacksPart || LacksClass;

    /// <summary>The object that gets the children written where this one's file is used: this one itself if none is marked <c>inner</c>.</summary>
    public ObjectPlan Innermost => Inner?.Innermost ?? this;

    /// <summary>Objects with this name below this one, in the file that it is made from. A path like "bar/fill" searches inside every bar.</summary>
    public List<ObjectPlan> FindInFile(string path) => path.Split('/', 2) is [var first, var rest]
        ? [.. FindInFile(first).SelectMany(it => it.FindInside(rest))]
        : InItsFile.FindAll(it => it.Name == path);

    /// <summary>Finds objects by name or path in the file that this one is made from or, if none is there, among the children added to it.</summary>
    public List<ObjectPlan> FindInside(string path)
    {
        if (path.Split('/', 2) is [var first, var rest])
            return [.. FindInside(first).SelectMany(it => it.FindInside(rest))];
        return FindInFile(path) is { Count: > 0 } found ? found : Innermost.Children.FindAll(it => it.Name == path);
    }

    /// <summary>True if <see cref="LacksPart"/>, here or along the path, may be the reason why no object with this path is found.</summary>
    public bool MayLack(string path) =>
        LacksPart || (path.Split('/', 2) is [var first, var rest] && FindInside(first).Exists(it => it.MayLack(rest)));
}

/// <summary>A component, a data file or a group of settings in these, before it is made, with the values for its members.</summary>
sealed class RecordPlan(MarkupLine line)
{
    ClassPlan? _toClass;

    /// <summary>The line that names the component's or data file's class, or begins the settings; if several do, the one applied last.</summary>
    public MarkupLine Line { get; set; } = line;

    /// <summary>The class of a component or data file. Null for settings inside these, whose <c>is</c> or member tells the class.</summary>
    public Type? Class { get; set; }

    public Dictionary<string, MarkupValue> Values { get; } = [];
    public Dictionary<string, List<RecordPlan>> Records { get; } = [];

    /// <summary>The values of this record, and of all records inside it.</summary>
    public IEnumerable<MarkupValue> AllValues => Values.Values.Concat(Records.Values.SelectMany(records => records).SelectMany(record => record.AllValues));

    /// <summary>The roots of the files that add the record or change its class. There, an unset reference finds the object named like it.</summary>
    public List<ObjectPlan> Homes { get; } = [];

    /// <summary>How to set the members of the class as planned. Found out once for all worlds.</summary>
    public ClassPlan To(Type type) => _toClass ??= new ClassPlan(this, type);
}
