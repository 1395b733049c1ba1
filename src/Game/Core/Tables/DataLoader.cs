namespace Lampway;

/// <summary>Reads the tables of one feature, and passes their records to <see cref="BaseData"/>. Usually makes new records each time.</summary>
public abstract class DataLoader : Component
{
    protected static BaseData Data => BaseData.Instance;

    public abstract void LoadData();

    /// <summary>Reads a table with one record per row, and registers it.</summary>
    protected static List<T> Register<T>(LocalDataType type, TextFile table, Func<Row, T> parse) where T : class =>
        Register(type, CSVReader.ReadAndParseData(table, parse));

    protected static List<T> Register<T>(LocalDataType type, List<T> records) where T : class
    {
        Data.SetLocalData(records, type);
        return records;
    }

    /// <summary>Makes all records items of this kind, whatever their rows say.</summary>
    protected static List<T> Stamp<T>(ItemType kind, List<T> records) where T : BaseItemData
    {
        foreach (var record in records)
            record.SetItemType(kind);
        return records;
    }
}
