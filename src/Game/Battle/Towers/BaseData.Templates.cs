namespace Lampway;

// The templates that units are copied from. Held here, they keep what code writes on them.
public sealed partial class BaseData
{
    readonly Dictionary<PrefabDataType, IReadOnlyList<BaseUnit?>> _templates = [];

    /// <summary>Replaces the templates of that type.</summary>
    public void SetData(IReadOnlyList<BaseUnit?> templates, PrefabDataType type) => _templates[type] = templates;

    // Both give a tower with the numbers that the tables and the profile give it now; during a battle, with those it began with.
    public T? GetPrefabData<T>(PrefabDataType type, int index) where T : Component =>
        TemplatesOf(type)?.ElementAtOrDefault(index) is { } template ? template.Node.Get<T>() : NoTemplate<T>(type);

    /// <summary>A new list at every call.</summary>
    [Kept]
    public List<T>? GetAllPrefabData<T>(PrefabDataType type) where T : Component =>
        TemplatesOf(type) is { } templates ? [.. templates.Select(template => template?.Node.Get<T>()).OfType<T>()] : NoTemplate<List<T>>(type);

    /// <summary>For a battle that begins.</summary>
    public void UpdateTowers()
    {
        foreach (var templates in _templates.Values)
            UpdateTowers(templates);
    }

    static void UpdateTowers(IReadOnlyList<BaseUnit?> templates)
    {
        foreach (var tower in templates.OfType<BaseTower>())
        {
            tower.nextLevelTower = [.. templates.OfType<BaseTower>().Where(next => next.level == tower.level + 1)];
            tower.InitData();
        }
    }

    IReadOnlyList<BaseUnit?>? TemplatesOf(PrefabDataType type)
    {
        var templates = _templates.GetValueOrDefault(type);
        if (templates != null && TowerSpawner.IsNull && BaseUser.Instance.IsDataLoaded)
            UpdateTowers(templates);
        return templates;
    }

    static T? NoTemplate<T>(PrefabDataType type) where T : class
    {
        Log.Error($"[Data] Local data null: {type}");
        return null;
    }
}
