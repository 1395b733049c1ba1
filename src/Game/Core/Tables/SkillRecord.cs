namespace Lampway;

/// <summary>Fills the records of skills, whether of heroes, enemies or towers, from their tables.</summary>
public static class SkillRecord
{
    /// <summary>Makes an empty record from the name of its class; null if no subclass of <typeparamref name="T"/> has that name.</summary>
    public static T? New<T>(string name) where T : class =>
        typeof(T).Assembly.GetType($"{typeof(T).Namespace}.{name}") is { } kind && kind.IsSubclassOf(typeof(T)) ? (T)Activator.CreateInstance(kind)! : null;

    /// <summary>Fills a record's public fields of type <see cref="SkillColumn"/> from its table. If there are none, reads all columns.</summary>
    /// <returns>The columns that were read, by their names in the table.</returns>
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
