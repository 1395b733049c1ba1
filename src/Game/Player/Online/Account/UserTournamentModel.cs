using System.Globalization;

namespace Lampway;

/// <summary>The player's public record on the server: what others may know about them, and their place in the tournament.</summary>
public class UserTournamentModel
{
    /// <summary>Where the server stores what it owes the player, and which rewards they have already been paid, on any machine.</summary>
    public const string Claimed = "claims", Paid = $"{Claimed}/{PaidName}";

    // The names under which the server stores what it owes the player. "gold" is paid as crystals; "elo" isn't paid at all.
    const string Crystals = "gold", Gems = "gem", Medals = "elo", ClaimedSession = "sessionclaim", ClaimedGrand = "grandclaim", DebtName = "debt", PaidName = "paid";

    const char Between = ' ';

    public string userName = "", country = "", language = "";

    /// <summary>The session and the grand season in which the player takes part, and the group whose leaderboard shows them.</summary>
    public string currSession = "", currGrand = "", currGroup = "";

    /// <summary>The player's league, which the server decides; -1 if there is none.</summary>
    public int rank = -1;

    /// <summary>True if the player is barred from the tournament.</summary>
    public bool block;

    /// <summary>How many more tournament battles the player can begin today, as far as the server knows.</summary>
    public int tournamentEnergy;

    /// <summary>The ids of the latest additions to the tournament energy, so that none is counted twice.</summary>
    public string energyNotes = "";

    /// <summary>How often the tournament energy has changed. The server refuses a change that is based on an older count.</summary>
    public int energyChanges;

    /// <summary>The names of the battles that the player has begun and that have no result yet.</summary>
    public HashSet<string> battles { get; } = [];

    /// <summary>When the tournament's energy was last renewed; null if never.</summary>
    public DateTime? timeLogin;

    /// <summary>The rewards that the player can collect, and the seasons for which they were calculated.</summary>
    public Dictionary<string, string> claims { get; } = [];

    /// <summary>The last session for which a reward was calculated; empty if there is none.</summary>
    public string ClaimedSessionId => claims.GetValueOrDefault(ClaimedSession, "");

    public bool IsClaimBySession => currSession != "" && ClaimedSessionId == currSession;
    public bool IsClaimByGrand => currGrand != "" && claims.GetValueOrDefault(ClaimedGrand) == currGrand;

    /// <summary>Identifies the owed reward among all others. If the server has stored no id for it, the session's.</summary>
    public string DebtId => claims.GetValueOrDefault(DebtName, ClaimedSessionId);

    /// <summary>True if no reward is waiting for the player.</summary>
    public bool IsNoneClaim => DebtsIn(claims.GetValueOrDefault(PaidName)).Contains(DebtId) || (Amount(Crystals) < 1 && Amount(Gems) < 1 && Amount(Medals) < 1);

    public (int Gems, int Crystals) Claimable => IsNoneClaim ? default : (Amount(Gems), Amount(Crystals));

    /// <summary>Reads the record from the database. A number or time that can't be read counts as missing.</summary>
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

    /// <summary>What the server stores about the player, without their place in the tournament.</summary>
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

    /// <summary>What the server owes the player, and the seasons for which that was calculated, as database entries.</summary>
    public IEnumerable<(string Name, string Text)> Claims => claims.Select(claim => ($"{Claimed}/{claim.Key}", claim.Value));

    /// <summary>Enters the player in the session, if it is under way. Returns what must be written to the server.</summary>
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

    /// <summary>
    /// Sets the reward for the player's last session. Its id contains the start time, because sessions are numbered from the beginning again if a
    /// server loses its data. Calculated twice, it is still the same reward.
    /// </summary>
    public void SetSessionReward(CurrSessionModel session, int gems, int crystals, int medals)
    {
        claims[Gems] = $"{gems}";
        claims[Crystals] = $"{crystals}";
        claims[Medals] = $"{medals}";
        claims[ClaimedSession] = currSession;
        claims[DebtName] = $"{currSession}/{session.startSession:O}";
    }

    /// <summary>Adds the reward for a grand season to the session's reward, if that hasn't been paid yet.</summary>
    public void AddGrandReward(CurrSessionModel session, int gems, int crystals)
    {
        var owed = Claimable;
        claims[Gems] = $"{owed.Gems + gems}";
        claims[Crystals] = $"{owed.Crystals + crystals}";
        claims[ClaimedGrand] = currGrand;
        claims[DebtName] = $"{currGrand}/{session.startSession:O}";
    }

    /// <summary>Marks the owed reward as paid.</summary>
    public void SetPaid()
    {
        // A grand season's reward includes that of its last session, which another machine may still have as a reward of its own.
        var session = DebtId.Split('/') is [_, var start] ? $"{ClaimedSessionId}/{start}" : "";
        claims[PaidName] = AllPaid(claims.GetValueOrDefault(PaidName), $"{session}{Between}{DebtId}");
        claims[Gems] = claims[Crystals] = claims[Medals] = "0";
    }

    /// <summary>Joins two lists of paid rewards. None is ever dropped, because a machine that the player hasn't used for long may still have it open.</summary>
    public static string AllPaid(string? some, string? others) => string.Join(Between, DebtsIn(some).Union(DebtsIn(others)));

    static string[] DebtsIn(string? paid) => paid?.Split(Between, StringSplitOptions.RemoveEmptyEntries) ?? [];

    int Amount(string name) => int.TryParse(claims.GetValueOrDefault(name), out var amount) ? amount : 0;
}
