using Newtonsoft.Json;

namespace Lampway;

/// <summary>What this device remembers of the player's tournaments.</summary>
public class TournamentData() : IData(PlayerPrefsConstants.TOURNAMENT_LOCAL_DATA)
{
    [JsonProperty("b")] public float bestScore;

    /// <summary>Of the last season that he has seen.</summary>
    [JsonProperty("s")] public long SeasonEndTime;

    /// <summary>The league in which he was there, a <see cref="RankType"/>.</summary>
    [JsonProperty("r")] public int rank_current;

    /// <summary>He has fought in it, and so its end will pay him.</summary>
    [JsonProperty("g")] public bool CanReceive;
}
