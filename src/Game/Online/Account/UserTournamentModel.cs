using System.Globalization;

namespace Lampway;

/// <summary>The player's public record: what others may know of him, and how he stands in the tournament.</summary>
public class UserTournamentModel
{
    /// <summary>Where the server keeps what can be collected.</summary>
    public static ImmutableArray<string> Owed { get; } = [$"claims/{Crystals}", $"claims/{Gems}", $"claims/{Medals}"];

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

    /// <summary>The last session whose reward was reckoned; empty if none was.</summary>
    public string ClaimedSessionId => claims.GetValueOrDefault(ClaimedSession, "");

    public bool IsClaimBySession => currSession != "" && ClaimedSessionId == currSession;
    public bool IsClaimByGrand => currGrand != "" && claims.GetValueOrDefault(ClaimedGrand) == currGrand;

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

    /// <summary>Who he is, for the server. Where he stands in the tournament is told apart from that.</summary>
    public Dictionary<string, string?> DataFirebase(string path) => new()
    {
        [$"{path}/username"] = userName,
        [$"{path}/country"] = country,
        [$"{path}/language"] = language,
        [$"{path}/gem"] = $"{BaseUser.Instance.MoneyData.Ruby:F0}",
        [$"{path}/crystal"] = $"{BaseUser.Instance.MoneyData.Topaz:F0}",
        [$"{path}/energy"] = $"{BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)}",
    };

    /// <summary>What the server owes him, and for which seasons that was reckoned.</summary>
    public IEnumerable<(string Name, string Text)> Claims => claims.Select(claim => ($"claims/{claim.Key}", claim.Value));

    /// <summary>He takes part in that session, if it is under way. Answers with what the server has to know of it.</summary>
    public IEnumerable<(string Name, string Text)> EnrolIn(CurrSessionModel session)
    {
        if (session.isLiveSession && currSession != session.sessionId)
            (currSession, currGrand, currGroup) = (session.sessionId, session.grandSessionId, session.GroupByRank(rank));
        return [("currsession", currSession), ("currgrand", currGrand), ("currgroup", currGroup)];
    }

    /// <summary>It comes on top of what he has yet to collect.</summary>
    public void AddSessionReward(int gems, int crystals, int medals)
    {
        Add(gems, crystals, medals);
        claims[ClaimedSession] = currSession;
    }

    public void AddGrandReward(int gems, int crystals)
    {
        Add(gems, crystals, medals: 0);
        claims[ClaimedGrand] = currGrand;
    }

    /// <summary>He has collected it.</summary>
    public void ResetClaim() => claims[Gems] = claims[Crystals] = claims[Medals] = "0";

    void Add(int gems, int crystals, int medals) =>
        (claims[Gems], claims[Crystals], claims[Medals]) = ($"{Amount(Gems) + gems}", $"{Amount(Crystals) + crystals}", $"{Amount(Medals) + medals}");

    int Amount(string name) => int.TryParse(claims.GetValueOrDefault(name), out var amount) ? amount : 0;
}
