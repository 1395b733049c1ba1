using System.Globalization;

namespace Lampway;

/// <summary>The player's record on the server: name, country and language, their part in the tournament, and what they are still owed.</summary>
public class UserTournamentModel
{
    /// <summary>The path, in the record, of what the server owes the player.</summary>
    public const string Claimed = "claims";

    /// <summary>The path, in the record, of the list of rewards that the player has got on any machine.</summary>
    public const string Paid = $"{Claimed}/{PaidName}";

    // The names of the entries below the path `Claimed`: owed crystals, gems and medals (which aren't paid), their seasons, and what was paid.
    const string Crystals = "gold", Gems = "gem", Medals = "elo", ClaimedSession = "sessionclaim", ClaimedGrand = "grandclaim", DebtName = "debt", PaidName = "paid";

    const char Between = ' ';

    public string userName = "", country = "", language = "";

    /// <summary>The id of the tournament session that the player entered last, which lasts some days; empty if they never entered one.</summary>
    public string currSession = "";

    /// <summary>The id of the grand season to which <see cref="currSession"/> belongs. A grand season has several sessions.</summary>
    public string currGrand = "";

    /// <summary>The id of the group in which the player competes in <see cref="currSession"/>.</summary>
    public string currGroup = "";

    /// <summary>The player's league, which the server decides: 0 is the lowest, -1 means none.</summary>
    public int rank = -1;

    /// <summary>True if the player is barred from the tournament.</summary>
    public bool block;

    /// <summary>The player's energy for tournament battles, as far as the server knows.</summary>
    public int tournamentEnergy;

    /// <summary>The ids of the latest additions to the tournament energy, so that none is counted twice.</summary>
    public string energyNotes = "";

    /// <summary>How often the tournament energy was written. The server refuses a change that is based on an older count.</summary>
    public int energyChanges;

    /// <summary>The ids of the tournament battles that the player has begun, and whose results the server doesn't have yet.</summary>
    public HashSet<string> battles { get; } = [];

    /// <summary>When the tournament's energy was last renewed; null if never.</summary>
    public DateTime? timeLogin;

    /// <summary>What the server owes the player for the tournament, by name: amounts, for which seasons they are, and what was paid.</summary>
    public Dictionary<string, string> claims { get; } = [];

    /// <summary>The id of the last session for which the player's reward was calculated; empty if there is none.</summary>
    public string ClaimedSessionId => claims.GetValueOrDefault(ClaimedSession, "");

    public bool IsClaimBySession => currSession != "" && ClaimedSessionId == currSession;
    public bool IsClaimByGrand => currGrand != "" && claims.GetValueOrDefault(ClaimedGrand) == currGrand;

    /// <summary>The id of the player's latest reward, whether it was paid or not. If none is stored, the id of its session.</summary>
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

    /// <summary>The player's name, country, language, balances and so on, as texts to store below that path, which is their record's.</summary>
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

    /// <summary>All <see cref="claims"/>, with their paths in the player's record.</summary>
    public IEnumerable<(string Name, string Text)> Claims => claims.Select(claim => ($"{Claimed}/{claim.Key}", claim.Value));

    /// <summary>Enters the player in the session, if it is under way. Returns the ids to write to the server, even if they haven't changed.</summary>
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
    /// Sets the reward for the session that the player entered last. The reward's id contains a date, because a server that has lost its data
    /// numbers the sessions from the beginning again.
    /// </summary>
    public void SetSessionReward(CurrSessionModel session, int gems, int crystals, int medals)
    {
        claims[Gems] = $"{gems}";
        claims[Crystals] = $"{crystals}";
        claims[Medals] = $"{medals}";
        claims[ClaimedSession] = currSession;
        claims[DebtName] = $"{currSession}/{session.startSession:O}";
    }

    /// <summary>Adds the reward for a grand season to what the server still owes the player.</summary>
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
        // A grand season's reward may include that of its last session, which another machine may still have as a reward of its own.
        var session = DebtId.Split('/') is [_, var start] ? $"{ClaimedSessionId}/{start}" : "";
        claims[PaidName] = AllPaid(claims.GetValueOrDefault(PaidName), $"{session}{Between}{DebtId}");
        claims[Gems] = claims[Crystals] = claims[Medals] = "0";
    }

    /// <summary>Joins two lists of paid rewards. None is ever dropped, because a machine that was long unused might pay it again.</summary>
    public static string AllPaid(string? some, string? others) => string.Join(Between, DebtsIn(some).Union(DebtsIn(others)));

    static string[] DebtsIn(string? paid) => paid?.Split(Between, StringSplitOptions.RemoveEmptyEntries) ?? [];

    int Amount(string name) => int.TryParse(claims.GetValueOrDefault(name), out var amount) ? amount : 0;
}
