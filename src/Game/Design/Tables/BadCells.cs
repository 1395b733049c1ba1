namespace Lampway;

/// <summary>
/// The cells that can't be read. Whoever checks the tables lets each end the reading. A player's game tells them and goes on: the
/// nearest row lends what is missing, so no row is lost, and no profile that counts on its place.
/// </summary>
public static class BadCells
{
    static readonly PerWorld<List<string>?> Found = new(() => null);

    /// <summary>Set by the game that is played, before it reads its first table.</summary>
    public static bool AreExcused { get => Found.Value != null; set => Found.Value = value ? Found.Value ?? [] : null; }

    /// <summary>Each as "file(line): column: what is wrong".</summary>
    public static IReadOnlyList<string> Told => Found.Value ?? [];

    internal static void Tell(ContentException mistake)
    {
        if (Told.Contains(mistake.Message))
            return;

        Found.Value!.Add(mistake.Message);
        Log.Error($"[Tables] {mistake.Message}; the game goes on without it");
    }
}
