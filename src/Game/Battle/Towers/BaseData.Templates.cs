namespace Lampway;

// The templates that towers are copied from, with the towers' stats.
public sealed partial class BaseData
{
    readonly Dictionary<PrefabDataType, IReadOnlyList<BaseUnit?>> _templates = [];

    /// <summary>Replaces the templates of that type.</summary>
    public void SetData(IReadOnlyList<BaseUnit?> templates, PrefabDataType type) => _templates[type] = templates;

    /// <summary>
    /// Returns the template at that place in the list of its type, or null. Towers have up-to-date stats; during a battle, those with which it began.
    /// </summary>
    public T? GetPrefabData<T>(PrefabDataType type, int index) where T : Component =>
        TemplatesOf(type)?.ElementAtOrDefault(index) is { } template ? template.Node.Get<T>() : NoTemplate<T>(type);

    /// <summary>All templates of that type, in a new list.</summary>
    [Kept]
    public List<T>? GetAllPrefabData<T>(PrefabDataType type) where T : Component =>
        TemplatesOf(type) is { } templates ? [.. templates.Select(template => template?.Node.Get<T>()).OfType<T>()] : NoTemplate<List<T>>(type);

    /// <summary>Brings the stats of all towers up to date, for a battle that begins.</summary>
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
