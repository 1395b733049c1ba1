namespace Lampway;

// The templates that units are copied from. Held here, they keep what code writes on them.
public sealed partial class BaseData
{
    readonly Dictionary<PrefabDataType, IReadOnlyList<BaseUnit?>> _templates = [];

    /// <summary>Replaces the templates of that type.</summary>
    public void SetData(IReadOnlyList<BaseUnit?> templates, PrefabDataType type) => _templates[type] = templates;

    public T? GetPrefabData<T>(PrefabDataType type, int index) where T : Component =>
        _templates.GetValueOrDefault(type)?.ElementAtOrDefault(index) is { } template ? template.Node.Get<T>() : NoTemplate<T>(type);

    /// <summary>A new list at every call.</summary>
    public List<T>? GetAllPrefabData<T>(PrefabDataType type) where T : Component =>
        _templates.TryGetValue(type, out var templates) ? [.. templates.Select(template => template?.Node.Get<T>()).OfType<T>()] : NoTemplate<List<T>>(type);

    static T? NoTemplate<T>(PrefabDataType type) where T : class
    {
        Log.Error($"[Data] Local data null: {type}");
        return null;
    }
}
