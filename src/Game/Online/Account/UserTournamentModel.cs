using System.Globalization;

namespace Lampway;

/// <summary>The player's public record: what others may know of him, and how he stands in the tournament.</summary>
public class UserTournamentModel
{
    public const string TimeFormat = "MM/dd/yyyy hh:mm:ss";

    // What the server owes him is kept under these names. "gold" is paid as crystals, and "elo" as nothing.
    const string Crystals = "gold", Gems = "gem", Medals = "elo", ClaimedSession = "sessionclaim", ClaimedGrand = "grandclaim";

    public string userName = "", country = "", language = "";

    /// <summary>Where he takes part: the session, the grand season, and the group on whose board he stands.</summary>
    public string currSession = "", currGrand = "", currGroup = "";

    /// <summary>His league, which the server decides; -1 for none.</summary>
    public int rank = -1;

    /// <summary>He is barred from the tournament.</summary>
    public bool block;

    /// <summary>How many more battles he can begin there today.</summary>
    public int tournamentEnergy;

    /// <summary>When that was last given anew; null if it never was.</summary>
    public DateTime? timeLogin;

    /// <summary>Rewards that he has yet to collect, and for which seasons they have been reckoned.</summary>
    public Dictionary<string, string> claims { get; } = [];

    public string ClaimedSessionId { get => claims.GetValueOrDefault(ClaimedSession, ""); set => claims[ClaimedSession] = value; }

    public bool IsClaimBySession => claims.TryGetValue(ClaimedSession, out var session) && session == currSession;
    public bool IsClaimByGrand => claims.TryGetValue(ClaimedGrand, out var grand) && grand == currGrand;

    /// <summary>Nothing waits for him.</summary>
    public bool IsNoneClaim => Amount(Crystals) < 1 && Amount(Gems) < 1 && Amount(Medals) < 1;

    public (int Gems, int Crystals) Claimable => (Amount(Gems), Amount(Crystals));

    /// <summary>What is no number or no time counts as missing.</summary>
    public void SetData(DataSnapshot data)
    {
        (userName, country, language) = (data.Text("username") ?? "", data.Text("country") ?? "", data.Text("language") ?? "");
        (currSession, currGrand, currGroup) = (data.Text("currsession") ?? "", data.Text("currgrand") ?? "", data.Text("currgroup") ?? "");
        (rank, tournamentEnergy) = (data.Int("rank", or: -1), data.Int("tournamentenergy", or: 0));
        block = bool.TryParse(data.Text("block"), out var isBlocked) && isBlocked;
        timeLogin = DateTime.TryParseExact(data.Text("time-login"), TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;
        claims.Clear();
        foreach (var (name, claim) in data.Children.FirstOrDefault(it => it.Name == "claims").Data?.Children ?? [])
            claims[name] = claim.Text() ?? "";
    }

    public void ClearData() => SetData(new(new Dictionary<string, string>()));

    /// <summary>What the game tells the server. League and ban are the server's own.</summary>
    public Dictionary<string, string?> DataFirebase(string path)
    {
        Dictionary<string, string?> texts = new()
        {
            [$"{path}/username"] = userName,
            [$"{path}/country"] = country,
            [$"{path}/language"] = language,
            [$"{path}/currsession"] = currSession,
            [$"{path}/currgrand"] = currGrand,
            [$"{path}/currgroup"] = currGroup,
            [$"{path}/tournamentenergy"] = $"{tournamentEnergy}",
            [$"{path}/time-login"] = timeLogin?.ToString(TimeFormat, CultureInfo.InvariantCulture),
            [$"{path}/gem"] = $"{BaseUser.Instance.MoneyData.Ruby:F0}",
            [$"{path}/crystal"] = $"{BaseUser.Instance.MoneyData.Topaz:F0}",
            [$"{path}/energy"] = $"{BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)}",
        };
        foreach (var (name, claim) in claims)
            texts[$"{path}/claims/{name}"] = claim;
        return texts;
    }

    /// <summary>What the session paid takes the place of what an earlier one had left.</summary>
    public void SetSessionReward(int gems, int crystals, int medals)
    {
        (claims[Gems], claims[Crystals], claims[Medals]) = ($"{gems}", $"{crystals}", $"{medals}");
        claims[ClaimedSession] = currSession;
    }

    /// <summary>The grand season's reward comes on top.</summary>
    public void AddGrandReward(int gems, int crystals)
    {
        (claims[Gems], claims[Crystals]) = ($"{Amount(Gems) + gems}", $"{Amount(Crystals) + crystals}");
        claims[ClaimedGrand] = currGrand;
    }

    public void ResetClaim() => claims[Gems] = claims[Crystals] = claims[Medals] = "0";

    int Amount(string name) => int.TryParse(claims.GetValueOrDefault(name), out var amount) ? amount : 0;
}
