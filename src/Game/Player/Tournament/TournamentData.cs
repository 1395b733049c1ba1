using Newtonsoft.Json;

namespace Lampway;

/// <summary>What this device remembers about the player's tournaments.</summary>
public class TournamentData() : IData(PlayerPrefsConstants.TOURNAMENT_LOCAL_DATA)
{
    [JsonProperty("b")] public float bestScore;

    /// <summary>When the season ends in which the player last visited the tournament, in seconds since 1970; 0 if no visit is known.</summary>
    [JsonProperty("s")] public long SeasonEndTime;

    /// <summary>The player's league in the season in which they last visited the tournament: a <see cref="RankType"/>.</summary>
    [JsonProperty("r")] public int rank_current;

    /// <summary>True if a battle ended with points on this device, in the season in which the player last visited the tournament.</summary>
    [JsonProperty("g")] public bool CanReceive;
}
