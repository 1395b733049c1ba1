namespace Lampway;

/// <summary>
/// The cells that can't be read. Whoever checks the tables lets each end the reading. A player's game tells them and goes on: the
/// nearest row lends what is missing, so no row is lost, and no profile that counts on its place. Only what is sold or given isn't
/// guessed: it can't be had.
/// </summary>
public static class BadCells
{
    static readonly PerWorld<List<string>?> Found = new(() => null);

    /// <summary>Set by the game that is played, before it reads its first table.</summary>
    public static bool AreExcused { get => Found.Value != null; set => Found.Value = value ? Found.Value ?? [] : null; }

    /// <summary>Each as "file(line): column: what is wrong".</summary>
    public static IReadOnlyList<string> Told => Found.Value ?? [];

    /// <summary>For what only a loader can judge, and can do without.</summary>
    public static void TellOrThrow(ContentException mistake)
    {
        if (!AreExcused)
            throw mistake;
        Tell(mistake);
    }

    internal static void Tell(ContentException mistake)
    {
        if (Told.Contains(mistake.Message))
            return;

        Found.Value!.Add(mistake.Message);
        Log.Error($"[Tables] {mistake.Message}; the game goes on without it");
    }
}
