namespace Lampway;

/// <summary>
/// Collects cells of the tables that can't be read. In a normal game, wrong cells in most tables for battles are reported and replaced: the value
/// usually comes from the nearest row or a similar table, and a column that a hero's or an enemy's skill lacks counts as 0. In other tables, such as
/// levels, only cells that are read with <see cref="Forgive"/> may be wrong. A check of the tables replaces all wrong cells, to find them in one run.
/// </summary>
public static class BadCells
{
    static readonly ImmutableArray<string> Excusable = ["design/enemies/", "design/towers/", "design/powerups/", "design/environment/", "design/heroes/skills/"];

    static readonly ImmutableArray<string> Skills = ["design/enemies/skills/", "design/heroes/skills/"];

    static readonly PerWorld<List<string>?> Found = new(() => null);
    static readonly PerWorld<bool> IsCheck = new(() => false);

    /// <summary>All mistakes so far that didn't stop the loading, such as "design/towers/golem.csv(2): cost: the cell is empty".</summary>
    public static IReadOnlyList<string> Told => Found.Value ?? [];

    /// <summary>Lets a normal game go on in spite of wrong cells in most tables for battles. Call it before the first table is read.</summary>
    public static void Excuse() => Found.Value ??= [];

    /// <summary>Replaces wrong cells in all tables, so that a check can go on and find every mistake. Never for a game that is played.</summary>
    public static void ExcuseEverywhere()
    {
        Excuse();
        IsCheck.Value = true;
    }

    /// <summary>Reads a cell that doesn't matter much. In a normal game, a wrong one is reported and counts as empty.</summary>
    /// <param name="read">Reads the cell. Its argument is the value to return if the cell is empty.</param>
    /// <param name="or">The value of an empty cell.</param>
    public static T Forgive<T>(Func<T, T> read, T or)
    {
        try
        {
            return read(or);
        }
        catch (ContentException mistake) when (Found.Value != null)
        {
            Tell(mistake);
            return or;
        }
    }

    /// <summary>True if wrong cells of this table are replaced. In a game, those of levels aren't: a mistake only cancels the battle.</summary>
    internal static bool AreExcusedIn(string path) =>
        Found.Value != null && (IsCheck.Value || Excusable.Any(path.StartsWith) || (path.StartsWith("design/heroes/") && (path.EndsWith("_base.csv") || path.EndsWith("_growth.csv"))));

    /// <summary>True if this column is missing and counts as 0. Not during a check, because its rules would complain about all those zeros.</summary>
    internal static bool ReadAsNothing(Table table, string column) => !table.Has(column) && !IsCheck.Value && Skills.Any(table.Path.StartsWith);

    internal static void Tell(ContentException mistake)
    {
        if (Told.Contains(mistake.Message))
            return;

        Found.Value!.Add(mistake.Message);
        if (!IsCheck.Value)
            Log.Error($"[Tables] {mistake.Message}; the game goes on without it");
    }
}
