namespace Runtime;

/// <summary>What one world has built from one file.</summary>
sealed class Prototype
{
    /// <summary>The root object, or the content of a data file. If there are mistakes, it is null or can't be used.</summary>
    public object? Made { get; set; }

    public List<ContentException> Mistakes { get; } = [];

    /// <summary>The mistake in another file, if this one only fails because it needs that file.</summary>
    public ContentException? Cause { get; set; }

    /// <summary>A second prototype of the same file, to which the first refers if the file mentions its own name. Null if it isn't needed.</summary>
    public Prototype? Second { get; set; }

    /// <summary>Other prototypes that this one refers to, and by which names. Emptied once all of them have been checked.</summary>
    public List<(Prototype Other, MarkupValue Name)> Needs { get; } = [];
}

/// <summary>The prototypes of a world. Each is built when it is first needed, together with those that it refers to.</summary>
sealed class Prototypes(World world)
{
    readonly Dictionary<string, Prototype> _byPath = [];
    readonly Dictionary<string, WeakReference> _forgotten = [];

    // Prototypes that are built, but not checked yet. Files can name each other, so none is checked until the first requested one is complete.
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
    /// The prototype that a value in another one names; null if there is no such file. If a file names itself, it gets a second prototype, and the
    /// two name each other. Otherwise a copy would refer to itself instead of the prototype, and a wounded goblin would spawn wounded goblins.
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

        // Counts with an index, because a component that is asked may load more files.
        for (var i = 0; i < _unjudged.Count; i++)
            _unjudged[i].Builder.AskComponents();
        FailThoseInNeed();
        _unjudged.ForEach(it => it.Prototype.Needs.Clear());
        _unjudged.Clear();
    }

    /// <summary>Makes files fail that need one with mistakes, even if they name each other in a circle. Each reports the original mistake.</summary>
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
