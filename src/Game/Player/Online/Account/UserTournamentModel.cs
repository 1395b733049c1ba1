using System.Globalization;

namespace Lampway;

/// <summary>The player's public record: what others may know of him, and how he stands in the tournament.</summary>
public class UserTournamentModel
{
    /// <summary>Where the server keeps what it owes him, and the names of all debts that he has been paid, on whichever machine.</summary>
    public const string Claimed = "claims", Paid = $"{Claimed}/{PaidName}";

    // What the server owes him is kept under these names. "gold" is paid as crystals, and "elo" as nothing.
    const string Crystals = "gold", Gems = "gem", Medals = "elo", ClaimedSession = "sessionclaim", ClaimedGrand = "grandclaim", DebtName = "debt", PaidName = "paid";

    const char Between = ' ';

    public string userName = "", country = "", language = "";

    /// <summary>Where he takes part: the session, the grand season, and the group on whose board he stands.</summary>
    public string currSession = "", currGrand = "", currGroup = "";

    /// <summary>His league, which the server decides; -1 for none.</summary>
    public int rank = -1;

    /// <summary>He is barred from the tournament.</summary>
    public bool block;

    /// <summary>How many more battles he can begin there today, as far as the server knows.</summary>
    public int tournamentEnergy;

    /// <summary>The notes of what came to it last.</summary>
    public string energyNotes = "";

    /// <summary>How often his energy has changed. The server refuses a change that was reckoned without the last, for it would undo that.</summary>
    public int energyChanges;

    /// <summary>Those that he has begun and whose results are yet to come, by their names.</summary>
    public HashSet<string> battles { get; } = [];

    /// <summary>When that was last given anew; null if it never was.</summary>
    public DateTime? timeLogin;

    /// <summary>Rewards that he has yet to collect, and for which seasons they have been reckoned.</summary>
    public Dictionary<string, string> claims { get; } = [];

    /// <summary>The last session whose reward was reckoned; empty if none was.</summary>
    public string ClaimedSessionId => claims.GetValueOrDefault(ClaimedSession, "");

    public bool IsClaimBySession => currSession != "" && ClaimedSessionId == currSession;
    public bool IsClaimByGrand => currGrand != "" && claims.GetValueOrDefault(ClaimedGrand) == currGrand;

    /// <summary>Tells what is owed to him from every other debt; the session, where the server has noted no more.</summary>
    public string DebtId => claims.GetValueOrDefault(DebtName, ClaimedSessionId);

    /// <summary>Nothing waits for him.</summary>
    public bool IsNoneClaim => DebtsIn(claims.GetValueOrDefault(PaidName)).Contains(DebtId) || (Amount(Crystals) < 1 && Amount(Gems) < 1 && Amount(Medals) < 1);

    public (int Gems, int Crystals) Claimable => IsNoneClaim ? default : (Amount(Gems), Amount(Crystals));

    /// <summary>What is no number or no time counts as missing.</summary>
    public void SetData(DataSnapshot data)
    {
        userName = data.Text("username") ?? "";
        country = data.Text("country") ?? "";
        language = data.Text("language") ?? "";
        currSession = data.Text("currsession") ?? "";
        currGrand = data.Text("currgrand") ?? "";
        currGroup = data.Text("currgroup") ?? "";
        rank = data.Int("rank", or: -1);
        tournamentEnergy = data.Int("tournamentenergy", or: 0);
        energyNotes = data.Text("energy-notes") ?? "";
        energyChanges = data.Int(FirebaseRDB.EnergyChanges, or: 0);
        block = bool.TryParse(data.Text("block"), out var isBlocked) && isBlocked;
        timeLogin = DateTime.TryParseExact(data.Text("time-login"), FirebaseFunc.TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;
        claims.Clear();
        foreach (var (name, claim) in Entries(Claimed))
            claims[name] = claim.Text() ?? "";
        battles.Clear();
        battles.UnionWith(Entries(FirebaseRDB.Playing).Select(battle => battle.Name));

        IEnumerable<(string Name, DataSnapshot Data)> Entries(string folder) => data.Children.FirstOrDefault(it => it.Name == folder).Data?.Children ?? [];
    }

    public void ClearData() => SetData(new(new Dictionary<string, string>()));

    /// <summary>Who he is, for the server. Where he stands in the tournament is told apart from that.</summary>
    public Dictionary<string, string?> DataFirebase(string path) => new()
    {
        [$"{path}/username"] = userName,
        [$"{path}/country"] = country,
        [$"{path}/language"] = language,
        [$"{path}/provider"] = GameClient.Instance.AuthProvider,
        [$"{path}/gem"] = $"{BaseUser.Instance.MoneyData.Ruby:F0}",
        [$"{path}/crystal"] = $"{BaseUser.Instance.MoneyData.Topaz:F0}",
        [$"{path}/energy"] = $"{BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)}",
    };

    /// <summary>What the server owes him, and for which seasons that was reckoned.</summary>
    public IEnumerable<(string Name, string Text)> Claims => claims.Select(claim => ($"{Claimed}/{claim.Key}", claim.Value));

    /// <summary>He takes part in that session, if it is under way. Answers with what the server has to know of it.</summary>
    public IEnumerable<(string Name, string Text)> EnrolIn(CurrSessionModel session)
    {
        if (session.isLiveSession && currSession != session.sessionId)
        {
            currSession = session.sessionId;
            currGrand = session.grandSessionId;
            currGroup = session.GroupByRank(rank);
        }
        return [("currsession", currSession), ("currgrand", currGrand), ("currgroup", currGroup)];
    }

    /// <summary>For the last session in which he took part. However often it is reckoned, it is the same debt. Sessions are counted anew when a server has lost all, but none begins at the same time.</summary>
    public void SetSessionReward(CurrSessionModel session, int gems, int crystals, int medals)
    {
        claims[Gems] = $"{gems}";
        claims[Crystals] = $"{crystals}";
        claims[Medals] = $"{medals}";
        claims[ClaimedSession] = currSession;
        claims[DebtName] = $"{currSession}/{session.startSession:O}";
    }

    /// <summary>It comes on top of the session's; or by itself, when he has that already.</summary>
    public void AddGrandReward(CurrSessionModel session, int gems, int crystals)
    {
        var owed = Claimable;
        claims[Gems] = $"{owed.Gems + gems}";
        claims[Crystals] = $"{owed.Crystals + crystals}";
        claims[ClaimedGrand] = currGrand;
        claims[DebtName] = $"{currGrand}/{session.startSession:O}";
    }

    /// <summary>He has what was owed to him.</summary>
    public void SetPaid()
    {
        // A grand season's reward brings that of its last session, which another machine may owe him by itself.
        var session = DebtId.Split('/') is [_, var start] ? $"{ClaimedSessionId}/{start}" : "";
        claims[PaidName] = AllPaid(claims.GetValueOrDefault(PaidName), $"{session}{Between}{DebtId}");
        claims[Gems] = claims[Crystals] = claims[Medals] = "0";
    }

    /// <summary>The debts in either list. None is ever dropped: a machine on which he hasn't played for long may still have it open.</summary>
    public static string AllPaid(string? some, string? others) => string.Join(Between, DebtsIn(some).Union(DebtsIn(others)));

    static string[] DebtsIn(string? paid) => paid?.Split(Between, StringSplitOptions.RemoveEmptyEntries) ?? [];

    int Amount(string name) => int.TryParse(claims.GetValueOrDefault(name), out var amount) ? amount : 0;
}
