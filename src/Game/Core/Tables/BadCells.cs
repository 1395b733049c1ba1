namespace Lampway;

/// <summary>
/// The cells that can't be read. A player's game tells them, and those by which one fights don't stop it: the nearest row lends what is
/// missing, and no hero is lost; a column that a hero's or an enemy's skill lacks reads 0. What is owned, sold or given is never guessed.
/// Whoever checks the tables hears of all in one reading.
/// </summary>
public static class BadCells
{
    static readonly ImmutableArray<string> Excusable = ["design/enemies/", "design/towers/", "design/powerups/", "design/environment/", "design/heroes/skills/"];

    static readonly ImmutableArray<string> Skills = ["design/enemies/skills/", "design/heroes/skills/"];

    static readonly PerWorld<List<string>?> Found = new(() => null);
    static readonly PerWorld<bool> IsCheck = new(() => false);

    /// <summary>Each as "file(line): column: what is wrong".</summary>
    public static IReadOnlyList<string> Told => Found.Value ?? [];

    /// <summary>For the game that is played, before it reads its first table.</summary>
    public static void Excuse() => Found.Value ??= [];

    /// <summary>For a check, after which nobody plays: all tables lend.</summary>
    public static void ExcuseEverywhere()
    {
        Excuse();
        IsCheck.Value = true;
    }

    /// <summary>A few others stop nobody either: a wrong one is told, and counts as empty.</summary>
    /// <param name="read">Gets <paramref name="or"/>, as which an empty one is read.</param>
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

    /// <summary>Never those of a level, without which only one battle is called off.</summary>
    internal static bool AreExcusedIn(string path) =>
        Found.Value != null && (IsCheck.Value || Excusable.Any(path.StartsWith) || (path.StartsWith("design/heroes/") && (path.EndsWith("_base.csv") || path.EndsWith("_growth.csv"))));

    /// <summary>A check lends there too, or its rules would judge all those zeros.</summary>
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
