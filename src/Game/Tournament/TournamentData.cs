using Newtonsoft.Json;

namespace Lampway;

/// <summary>What this device remembers of the player's tournaments.</summary>
public class TournamentData() : IData(PlayerPrefsConstants.TOURNAMENT_LOCAL_DATA)
{
    /// <summary>His league as it was last shown to him; -1 for none.</summary>
    [JsonProperty("r")] public int rank_current = -1;

    [JsonProperty("b")] public float bestScore;

    [JsonProperty("s")] public long SeasonEndTime;

    /// <summary>Rewards wait for him.</summary>
    [JsonProperty("g")] public bool CanReceive;
}
