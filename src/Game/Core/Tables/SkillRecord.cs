namespace Lampway;

/// <summary>What the records of all skills have in common, whoever's they are: one names each column of its table once, in a field.</summary>
public static class SkillRecord
{
    /// <summary>An unread record of the class with that name; none if no <typeparamref name="T"/> is called so.</summary>
    public static T? New<T>(string name) where T : class =>
        typeof(T).Assembly.GetType($"{typeof(T).Namespace}.{name}") is { } kind && kind.IsSubclassOf(typeof(T)) ? (T)Activator.CreateInstance(kind)! : null;

    /// <summary>Gives every column of a record its values. A plain record, which names none, gets all that its table has.</summary>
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
