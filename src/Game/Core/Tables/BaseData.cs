namespace Lampway;

/// <summary>The design data: the records of most tables. They are shared, so if an upgrade changes one, everybody sees it.</summary>
public sealed partial class BaseData : Singleton<BaseData>
{
    readonly Dictionary<LocalDataType, IReadOnlyList<object>> _tables = [];

    /// <summary>The names of the countries that a player can choose, by code.</summary>
    public IReadOnlyDictionary<string, string> countries { get; private set; } = new Dictionary<string, string>();

    public void SetCountries(IReadOnlyDictionary<string, string> names) => countries = names;

    /// <summary>Replaces the table of this type.</summary>
    public void SetLocalData(IReadOnlyList<object> records, LocalDataType type) => _tables[type] = records;

    /// <summary>True if this table was loaded.</summary>
    public bool CheclExistAllLocalData(LocalDataType type) => _tables.ContainsKey(type);

    /// <summary>The record at this place in a table, counted from 0. Null if there is none, or if it is no T; that is logged.</summary>
    public T? GetLocalData<T>(LocalDataType type, int index) where T : class
    {
        try
        {
            var table = Table(type);
            if (index >= 0 && index < table.Count)
                return (T)table[index];
            Log.Error($"[LocalData] Data null:{type} index: {index}");
        }
        catch (Exception error) when (error is KeyNotFoundException or InvalidCastException)
        {
            Log.Exception(error);
            Log.Info($"[CastType] Cast type exception: {type}\nindex current: {index}");
        }
        return null;
    }

    /// <summary>All records of a table, in a new list that frequent users must keep. Null if the table isn't loaded or a record is no T.</summary>
    public List<T>? GetAllLocalData<T>(LocalDataType type) where T : class
    {
        if (_tables.TryGetValue(type, out var table) && table.All(record => record is T))
            return [.. table.Cast<T>()];

        Log.Error($"[LocalData] Local data null: {type} {(table == null ? "was never loaded" : $"holds other records than {typeof(T).Name}")}");
        return null;
    }

    /// <summary>The records of a table, for searching it. Empty if it isn't loaded.</summary>
    public IEnumerable<T> RowsOf<T>(LocalDataType type) => _tables.GetValueOrDefault(type)?.Cast<T>() ?? [];

    /// <summary>How many records a table has; 0 if it isn't loaded.</summary>
    public int GetNumberFromMap(LocalDataType type) => _tables.GetValueOrDefault(type)?.Count ?? 0;

    IReadOnlyList<object> Table(LocalDataType type) =>
        _tables.GetValueOrDefault(type) ?? throw new KeyNotFoundException($"The table {type} was never loaded");
}
