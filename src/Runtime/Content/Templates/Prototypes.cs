namespace Runtime;

/// <summary>What one world has made of one file.</summary>
sealed class Prototype
{
    /// <summary>The root object, or what a data file holds. With mistakes it is null or unfit for use.</summary>
    public object? Made { get; set; }

    public List<ContentException> Mistakes { get; } = [];

    /// <summary>If it fails only for a file that it needs: the mistake there.</summary>
    public ContentException? Cause { get; set; }

    /// <summary>If its file names itself: the second prototype of that file.</summary>
    public Prototype? Second { get; set; }

    /// <summary>The files that its values name, until it is known whether they are sound.</summary>
    public List<(Prototype Other, MarkupValue Name)> Needs { get; } = [];
}

/// <summary>A world's prototypes, each built when it is first asked for, together with all that it names.</summary>
sealed class Prototypes(World world)
{
    readonly Dictionary<string, Prototype> _byPath = [];
    readonly Dictionary<string, WeakReference> _forgotten = [];

    // Files may name each other, so none is judged before the one that was asked for first is built.
    readonly List<(Prototype Prototype, PrototypeBuilder Builder)> _unjudged = [];

    public Prototype? Named(string name) => TemplateIndex.Of(world.Content.Files).PathOf(name) is { } path ? At(path) : null;

    public Prototype At(string path)
    {
        if (_byPath.TryGetValue(path, out var prototype))
            return prototype;

        prototype = _byPath[path] = new Prototype { Made = _forgotten.Remove(path, out var forgotten) ? forgotten.Target : null };
        if (prototype.Made == null)
            Build(prototype, path);
        return prototype;
    }

    /// <summary>
    /// The prototype that a value of another one names. A file that names itself gets a second, and the two name each
    /// other: a reference into its own tree would follow each copy, and a goblin would spawn copies of its wounded self.
    /// </summary>
    public Prototype? NamedBy(Prototype asker, MarkupValue name)
    {
        if (TemplateIndex.Of(world.Content.Files).PathOf(name) is not { } path)
            return null;
        if (At(path) is var named && named != asker)
            return named;

        if (asker.Second == null)
            Build(asker.Second = new Prototype(), path);
        return asker.Second;
    }

    public void Forget()
    {
        foreach (var (path, prototype) in _byPath)
        {
            if (prototype.Mistakes.Count == 0)
                _forgotten[path] = new WeakReference(prototype.Made);
        }
        _byPath.Clear();
    }

    void Build(Prototype prototype, string path)
    {
        var builder = new PrototypeBuilder(world, this, prototype);
        var isFirst = _unjudged.Count == 0;
        _unjudged.Add((prototype, builder));
        builder.Build(TemplatePlan.Of(world.Content.Files, path));
        if (!isFirst)
            return;

        FailThoseInNeed();

        // By index: a component that is asked may load further files.
        for (var i = 0; i < _unjudged.Count; i++)
            _unjudged[i].Builder.AskComponents();
        FailThoseInNeed();
        _unjudged.ForEach(it => it.Prototype.Needs.Clear());
        _unjudged.Clear();
    }

    /// <summary>A file that needs one with mistakes fails too, and so on round every circle. Each is told the mistake that began it.</summary>
    void FailThoseInNeed()
    {
        var needs = _unjudged.SelectMany(it => it.Prototype.Needs, (it, need) => (Needy: it.Prototype, need.Other, need.Name)).ToList();
        while (needs.Find(need => need.Needy.Mistakes.Count == 0 && need.Other.Mistakes.Count > 0) is ({ } needy, { } other, { } name))
        {
            needy.Cause = other.Cause ?? other.Mistakes[0];
            needy.Mistakes.Add(name.Mistake($"'{name.Text}' can't be used, because of {needy.Cause.Message}"));
        }
    }
}
