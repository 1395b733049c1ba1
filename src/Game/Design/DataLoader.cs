namespace Lampway;

/// <summary>Reads the tables of one feature and hands their records to <see cref="BaseData"/>. Every run makes new records.</summary>
public abstract class DataLoader : Component
{
    public abstract void LoadData();

    /// <summary>The usual table: one record for each row.</summary>
    protected static void Register<T>(LocalDataType type, TextFile table, Func<Row, T> parse) where T : class =>
        BaseData.Instance.SetLocalData(CSVReader.ReadAndParseData(table, parse), type);
}
