using System.Globalization;
using static Lampway.Leaderboard;

namespace Lampway;

/// <summary>
/// The tournament's server. Each player on this machine has their own sessions of some days, which players know as seasons. A session never ends
/// during a battle, and the next begins when the player has collected their rewards. A session in which they haven't scored begins again. So nobody
/// loses anything by staying away.
/// </summary>
public sealed class LocalTournament
{
    public const string Folder = "tournament";

    const float SecondsBetweenLooks = 1;

    readonly LocalBackend _backend;
    readonly LocalDatabase _database;
    readonly TournamentField _field;

    /// <summary>Nothing has to be done before this time, unless the database changes.</summary>
    DateTime _restsUntil;

    public LocalTournament(LocalBackend backend)
    {
        _backend = backend;
        _database = backend.Get<LocalDatabase>();
        _field = new(backend);
        _database.Changed += _ => _restsUntil = default;
        World.Current.Run(LookOn(), nameof(LocalTournament));
    }

    DateTime Now => _backend.Get<LocalTimeAndRegion>().Now;

    /// <summary>The signed-in player's id. Empty if there is none, or until profile and maps are loaded: rivals' scores need the maps.</summary>
    static string Player => !Auth.IsNull && BaseUser.Instance.IsDataLoaded ? Auth.Instance.GetUserId() : "";

    static string StateOf(string player, string what) => $"{Folder}/{player}/{what}";

    /// <summary>Completes texts that were read: the player's session, the rivals on a leaderboard, or the player's place among them.</summary>
    public void Complete(string path, Dictionary<string, string> texts)
    {
        if (path == CurrSessionModel.Path)
        {
            CatchUp(begins: true);
            foreach (var (name, text) in _database.Below($"{path}/"))
                texts[name] = text;
        }
        else if (SessionOf(Player) is { } session)
        {
            CompleteBoard(path.Split('/'), session, EndOf(Player) ?? Now, texts);
        }
    }

    /// <summary>True if the session with this id is running, so that battles may begin.</summary>
    public bool IsLive(string session)
    {
        CatchUp(begins: false);
        return SessionOf(Player) is { } running && running.Id == session && EndOf(Player) == null;
    }

    void CompleteBoard(string[] path, TournamentSession session, DateTime now, Dictionary<string, string> texts)
    {
        switch (path)
        {
            case [GroupResults, var group] when BandOf(session, group) is >= 0 and var band:
                Add(_field.Group(session, band, now));
                break;
            case [SessionResults, var id] when id == session.Id:
                Add(_field.All(session, now));
                break;
            case [GrandResults, var id] when id == session.GrandId:
                Add(_field.Grand(session, now));
                break;
            case [AllResults]:
                Add(_field.OfAllTime(session, now));
                break;
            case [GrandResults, var id, _] when id == session.GrandId:
                Place(_field.Grand(session, now));
                break;
        }

        void Add(IEnumerable<TournamentScore> rivals)
        {
            // Other players on this machine have seasons of their own, so they aren't shown.
            foreach (var row in texts.Keys.Where(it => it.Split('/')[0] != Player).ToList())
                texts.Remove(row);
            foreach (var rival in rivals.OrderByDescending(it => it.Score).Take(Best))
            {
                foreach (var (name, text) in _field.RowOf(rival, session))
                    texts[$"rival{rival.Rival.Number}/{name}"] = text;
            }
        }

        // The player's own place, which decides the grand season's reward.
        void Place(IEnumerable<TournamentScore> rivals)
        {
            if (!int.TryParse(texts.GetValueOrDefault("elo"), out var own) || own == 0)
                return;

            var scores = rivals.Select(it => it.Score).ToList();
            texts["index"] = $"{scores.Count(score => score > own)}";
            texts["total"] = $"{scores.Count + 1}";
        }
    }

    static int BandOf(TournamentSession session, string group) => Enumerable.Range(0, CurrSessionModel.Groups).FirstOrDefault(band => session.GroupOf(band) == group, -1);

    IEnumerable<Wait> LookOn()
    {
        while (true)
        {
            if (Now >= _restsUntil)
                CatchUp(begins: false);
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    /// <summary>Ends the session or begins the next one, if that is due.</summary>
    /// <param name="begins">If false, the player's first session doesn't begin yet: it waits until they open the tournament.</param>
    void CatchUp(bool begins)
    {
        var player = Player;
        if (player == "")
            return;

        if (SessionOf(player) is not { } session)
        {
            if (begins)
                Begin(player, number: 0);
            else
                _restsUntil = DateTime.MaxValue;
            return;
        }

        var hasEnded = EndOf(player) != null;
        var isDue = !hasEnded && Now >= session.Ends && _database.Below($"{FirebaseRDB.Players}/{player}/{FirebaseRDB.Playing}/").Count == 0;
        if (hasEnded && HasRewards(player, session))
        {
            Begin(player, session.Number + 1);
        }
        else if (isDue && ScoreOf(player, session) > 0)
        {
            End(player, session);
        }
        else if (isDue || (!hasEnded && session.Began > Now))
        {
            Begin(player, session.Number);   // again: the player hasn't scored, or the clock was ahead when it began, and has been corrected
        }
        else
        {
            Publish(player, session);
            _restsUntil = Now < session.Ends ? session.Ends : DateTime.MaxValue;
        }
    }

    void Begin(string player, int number)
    {
        var session = new TournamentSession(number, Now.AddDays(-TournamentSession.DaysBefore));
        Dictionary<string, string?> texts = new()
        {
            [StateOf(player, "session")] = $"{session.Number}",
            [StateOf(player, "began")] = session.Began.ToString("O"),
            [StateOf(player, "ended")] = "",

            // The results of older grand seasons aren't needed any more.
            [$"{SessionResults}/{session.Earlier(2 * TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON).Id}/{player}"] = null,
            [$"{GrandResults}/{session.Earlier(2 * TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON).GrandId}/{player}"] = null,
        };
        for (var band = 0; band < CurrSessionModel.Groups; band++)
        {
            var group = session.Earlier(1).GroupOf(band);
            texts[$"{GroupResults}/{group}/{player}"] = texts[$"{SessionGroups}/{group}/users/{player}"] = texts[$"{SessionGroups}/{group}/session"] = null;
        }
        _database.Set(texts);
        Publish(player, session);
    }

    /// <summary>Ends the session. The player's place in their group decides their next league, and they get the reward of that one.</summary>
    void End(string player, TournamentSession session)
    {
        var league = Math.Max(0, int.TryParse(_database.Find($"{FirebaseRDB.Players}/{player}/rank"), out var rank) ? rank : 0);
        var own = ScoreOf(player, session);
        var place = 1 + _field.Group(session, CurrSessionModel.GroupOf(league), session.Ends).Count(rival => rival.Score > own);
        _database.Set(new Dictionary<string, string?>
        {
            [StateOf(player, "ended")] = session.Ends.ToString("O"),
            [$"{FirebaseRDB.Players}/{player}/rank"] = $"{RankUserData.NextLeague(league, place)}",
        });
        Publish(player, session);
    }

    /// <summary>Writes the session to the database, where the game reads it, unless only the current time in it has changed.</summary>
    void Publish(string player, TournamentSession session)
    {
        var texts = TextsOf(session, isLive: EndOf(player) == null);
        if (texts.Any(it => _database.Find($"{CurrSessionModel.Path}/{it.Key}") != it.Value))
            _database.Set(texts.Append(new("curr-time", Now.ToString("O"))).ToDictionary(it => $"{CurrSessionModel.Path}/{it.Key}", it => (string?)it.Value));
    }

    static Dictionary<string, string> TextsOf(TournamentSession session, bool isLive)
    {
        Dictionary<string, string> texts = new()
        {
            ["gsid"] = session.GrandId,
            ["sessionid"] = session.Id,
            ["prevsessionid"] = session.Earlier(1).Id,
            ["live-session"] = isLive ? "true" : "false",
            ["start-session"] = session.PlayerCame.ToString("O"),
            ["end-session"] = session.Ends.ToString("O"),
            ["time-wait"] = session.Ends.ToString("O"),
            ["sessionCount"] = $"{session.Count}",
            ["map-id"] = $"{session.Map}",
            ["total-map"] = $"{GamePlayUtils.TournamentMaps.Max() + 1}",
        };
        for (var band = 0; band < CurrSessionModel.Groups; band++)
            texts[$"curr-group-{band}"] = session.GroupOf(band);
        return texts;
    }

    /// <summary>
    /// Completes texts that are about to be written. To a result for the player's group, it adds those for the larger leaderboards, so that all are
    /// written or none. To the list of rewards that the player has received, it adds those in the stored list.
    /// </summary>
    public void Reckon(Dictionary<string, string?> texts)
    {
        foreach (var path in texts.Keys.ToList())
        {
            if (path.Split('/') is [GroupResults, var group, var player, "wave"] && SessionOf(player) is { } session && BandOf(session, group) >= 0)
                Reckon(texts, $"{GroupResults}/{group}/{player}/", player, session);
            else if (path.EndsWith($"/{UserTournamentModel.Paid}", StringComparison.Ordinal))
                texts[path] = UserTournamentModel.AllPaid(_database.Find(path), texts[path]);
        }
    }

    void Reckon(Dictionary<string, string?> texts, string result, string player, TournamentSession session)
    {
        var row = _database.Below(result);
        foreach (var (path, text) in texts.Where(it => it.Key.StartsWith(result, StringComparison.Ordinal)))
            row[path[result.Length..]] = text ?? "";
        Raise($"{SessionResults}/{session.Id}/{player}", Number(row, "elo"));
        Raise($"{GrandResults}/{session.GrandId}/{player}", Number(row, "elo") + Enumerable.Range(1, session.Count - 1).Sum(earlier => ScoreOf(player, session.Earlier(earlier))));
        Raise($"{AllResults}/{player}", Number(row, "elo"));

        // Score and wave are raised separately, and never lowered.
        void Raise(string at, int score)
        {
            var before = _database.Below($"{at}/");
            texts[$"{at}/wave"] = $"{Math.Max(Number(row, "wave"), Number(before, "wave"))}";
            if (score <= Number(before, "elo"))
                return;

            texts[$"{at}/elo"] = $"{score}";
            foreach (var name in (string[])["uid", "username", "country", "rank", "used-hero"])
                texts[$"{at}/{name}"] = row.GetValueOrDefault(name);
        }
    }

    int ScoreOf(string player, TournamentSession session) => Number(_database.Below($"{SessionResults}/{session.Id}/{player}/"), "elo");

    static int Number(Dictionary<string, string> row, string name) => int.TryParse(row.GetValueOrDefault(name), out var number) ? number : 0;

    /// <summary>True if the session's rewards were calculated and the player has collected them.</summary>
    bool HasRewards(string player, TournamentSession session)
    {
        var record = new UserTournamentModel();
        record.SetData(new(_database.Below($"{FirebaseRDB.Players}/{player}/")));
        return record.ClaimedSessionId == session.Id && record.IsNoneClaim;
    }

    TournamentSession? SessionOf(string player) =>
        int.TryParse(_database.Find(StateOf(player, "session")), out var number) && TimeAt(StateOf(player, "began")) is { } began ? new(number, began) : null;

    DateTime? EndOf(string player) => TimeAt(StateOf(player, "ended"));

    DateTime? TimeAt(string path) =>
        DateTime.TryParse(_database.Find(path), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : null;
}
