namespace Lampway;

/// <summary>What the server decides about the tournament.</summary>
public class TournamentConfig
{
    /// <summary>Versions without their dots, the oldest of which is the oldest that may take part. Without any, nobody may.</summary>
    public List<int> valid_version = [];
}
