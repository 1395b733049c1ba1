using Newtonsoft.Json;

namespace Lampway;

/// <summary>What this device remembers about the player's tournaments.</summary>
public class TournamentData() : IData(PlayerPrefsConstants.TOURNAMENT_LOCAL_DATA)
{
    [JsonProperty("b")] public float bestScore;

    /// <summary>When the last season that the player has seen ends, in seconds since 1970.</summary>
    [JsonProperty("s")] public long SeasonEndTime;

    /// <summary>The player's <see cref="RankType"/> in that season.</summary>
    [JsonProperty("r")] public int rank_current;

    /// <summary>True if the player has fought in that season, so that they will get a reward for it.</summary>
    [JsonProperty("g")] public bool CanReceive;
}
