namespace Lampway;

/// <summary>Reads records of skills, whether of heroes, enemies or towers. A record has a field for each column of its table.</summary>
public static class SkillRecord
{
    /// <summary>Makes an empty record from the name of its class; null if no subclass of <typeparamref name="T"/> has that name.</summary>
    public static T? New<T>(string name) where T : class =>
        typeof(T).Assembly.GetType($"{typeof(T).Namespace}.{name}") is { } kind && kind.IsSubclassOf(typeof(T)) ? (T)Activator.CreateInstance(kind)! : null;

    /// <summary>Fills all columns of a record from its table. A record without such fields gets every column of the table.</summary>
    /// <returns>The columns by their names in the table.</returns>
    public static IReadOnlyDictionary<string, SkillColumn> Read(object record, Table table)
    {
        List<SkillColumn> columns = [.. record.GetType().GetFields().Select(field => field.GetValue(record)).OfType<SkillColumn>()];
        if (columns.Count == 0)
            columns.AddRange(table.Columns.Select(name => new NumberColumn(name)));

        foreach (var column in columns)
            column.Read(table);
        return columns.ToDictionary(column => column.Name);
    }
}
