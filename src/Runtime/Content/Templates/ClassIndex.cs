namespace Runtime;

/// <summary>Finds the classes that templates and data files name.</summary>
sealed class ClassIndex(ContentFiles files)
{
    readonly ILookup<string, Type> _byName = files.Classes.SelectMany(assembly => assembly.GetTypes()).ToLookup(type => type.Name);

    public static ClassIndex Of(ContentFiles files) => files.Shared("", static (files, _) => new ClassIndex(files));

    /// <summary>The class of this kind with this name. If several have it, the file must write a longer name, like <c>Runtime.Text</c>.</summary>
    public Type Find(string name, Type kind, MarkupLine line)
    {
        var dot = name.LastIndexOf('.');
        var named = _byName[name[(dot + 1)..]].Where(type => dot < 0 || $".{FullName(type)}".EndsWith($".{name}")).ToList();
        return named.FindAll(kind.IsAssignableFrom) switch
        {
            [var only] => only,
            [] when named.Count > 0 => throw line.Mistake($"{name} is no {kind.Name}"),
            [] => throw line.Mistake($"no class '{name}'{Spelling.Hint(name, NamesOf(kind))}"),
            var several => throw line.Mistake($"two classes are named {name}; write {string.Join(" or ", several.Select(LongerName).Order())}"),
        };
    }

    IEnumerable<string> NamesOf(Type kind) => _byName.Where(named => named.Any(kind.IsAssignableFrom)).Select(named => named.Key);

    static string FullName(Type type) => type.FullName!.Replace('+', '.');

    static string LongerName(Type type) => string.Join('.', FullName(type).Split('.').TakeLast(2));
}
