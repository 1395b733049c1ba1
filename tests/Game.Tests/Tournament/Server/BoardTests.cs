/*
 * Checks the rivals that the local server makes up, the boards built from them and the rules for
 * writing to the database. Some tests ask TournamentField or TournamentBoard directly; the others
 * visit the tournament, fight with a chosen score and read the boards or the stored paths. A visit
 * comes before a fight, and a board lists the player only once he has fought.
 */
namespace Lampway.Tests;

/// <summary>Tests the other players on the leaderboards, and what can be written there.</summary>
public class BoardTests : TournamentTest
{
    [Test]
    public void Rivals_come_play_and_improve_while_the_session_goes_on()
    {
        Visit();
        List<IReadOnlyList<RankModel>> evenings = [Board(Cloud.groupRDB)];
        for (var day = 0; day < 3; day++)
        {
            // Three steps of .9 make 2.7 days, so the last look still falls within the session of
            // three days.
            PassDays(.9f);
            evenings.Add(Board(Cloud.groupRDB));
        }

        Assert.That(evenings.Select(board => board.Count), Is.Ordered);
        Assert.That(evenings.Select(board => board.Sum(row => row.elo)), Is.Ordered);
        // The player has only visited and not fought, so the group's board holds nobody but rivals
        // and can't exceed their number.
        Assert.That(evenings[^1], Has.Count.InRange(20, TournamentField.RivalsInGroup));
        Assert.That(evenings[^1].Select(row => row.username), Is.Unique);
        Assert.That(evenings[^1].Select(row => row.elo), Is.Ordered.Descending);
        // Compares the first evening's list with equally many rows from the top of the last one.
        // The lists differ as soon as the order has changed or a newcomer stands among them.
        Assert.That(evenings[1].Select(row => row.uid), Is.Not.EqualTo(evenings[^1].Take(evenings[1].Count).Select(row => row.uid)), "Some rivals should have overtaken others");
        Assert.That(Board(Cloud.sessionRDB), Has.Count.EqualTo(100));
        Assert.That(Board(Cloud.grandRDB), Has.Count.EqualTo(100));
        Assert.That(Board(Cloud.allGrandRDB), Has.Count.EqualTo(100));
    }

    [Test]
    public void What_rivals_did_in_a_past_season_stays_however_late_the_next_begins()
    {
        var field = new TournamentField(LocalBackend.Current);
        var now = Backend.Get<LocalTimeAndRegion>().Now;

        // Both calls look at the season before the current one, which began 3 hours ago in one and
        // 31 in the other. Results that depended on the time since would differ. The check for
        // content keeps two empty lists from passing as equal.
        Assert.That(PastSeason(hoursAgo: 3), Is.EqualTo(PastSeason(hoursAgo: 31)).And.Not.Empty);

        List<TournamentScore> PastSeason(int hoursAgo) => [.. field.All(new TournamentSession(1, now.AddHours(-hoursAgo)).Earlier(1), now)];
    }

    [TestCase(5_400, Description = "a learner's")]
    [TestCase(8_000, Description = "that of somebody who owns much")]
    public void Whenever_he_comes_a_good_first_run_is_near_the_top_but_not_the_best(int score)
    {
        var field = new TournamentField(LocalBackend.Current);
        var now = Backend.Get<LocalTimeAndRegion>().Now;
        // Session starts at 24 successive hours, so that the result can't depend on the time of
        // day at which the player first comes.
        var sessions = Enumerable.Range(0, 24).Select(hour => new TournamentSession(0, now.AddHours(hour)));

        // The place is the number of rivals with a higher score plus one. A range of 2 to 8
        // therefore means that one to seven rivals are ahead.
        Assert.That(sessions.Select(session => field.Group(session, band: 0, session.PlayerCame).Count(rival => rival.Score > score) + 1), Has.All.InRange(2, 8));
    }

    [Test]
    public void The_sessions_board_goes_by_league_and_his_own_place_by_score()
    {
        Visit();
        Fight(1_000_000);
        var board = new TournamentBoard(cloud => cloud.sessionRDB, hasWaves: true, isByLeague: true);
        // The rows arrive with a later answer, so they can be used only after the step below.
        board.Read(() => { });
        Player.Step(1);

        // Pairs are compared by league first and by score only within the same league. That is why
        // a million points leave a Bronze player behind the higher leagues here, while his own
        // place, which goes by score alone, is 1.
        Assert.That(board.Rows!.Select(it => (it.row.rank, it.row.elo)), Is.Ordered.Descending);
        Assert.That(board.Rows!.Single(it => it.IsPlayer).order, Is.GreaterThan(50), "The player's place should be behind all higher leagues");
        Assert.That(board.Player!.order, Is.EqualTo(1));
    }

    [TestCase(50, 300)]
    [TestCase(500, 101, Description = "the first below the list")]
    public void Who_is_not_listed_sees_about_where_he_stands(int score, int place) =>
        Assert.That(TournamentBoard.PlaceBelow([.. Enumerable.Range(0, 100).Select(_ => new RankModel { elo = 1000 })], score), Is.EqualTo(place));

    [Test]
    public void In_a_group_rows_of_one_player_count_together()
    {
        // The rows' keys differ from the players' ids: a and c both belong to "one", whose 30 and
        // 30 must become a single row with 60.
        foreach (var (row, uid) in (ReadOnlySpan<(string, string)>)[("a", "one"), ("b", "two"), ("c", "one")])
            Database.Set(new Dictionary<string, string?> { [$"{Leaderboard.GroupResults}/far/{row}/uid"] = uid, [$"{Leaderboard.GroupResults}/far/{row}/elo"] = "30" });

        Assert.That(Board(new(() => $"{Leaderboard.GroupResults}/far", isGroup: true)).Select(row => (row.uid, row.elo)), Is.EqualTo(new[] { ("one", 60), ("two", 30) }));
    }

    /// <summary>The place must be known even if it isn't among those that are shown, because the grand season pays for it.</summary>
    [Test]
    public void A_place_far_down_is_known_too()
    {
        Visit();
        Fight(5);
        // Two days give enough rivals time to pass his 5 points, so that he falls out of the
        // hundred that are shown.
        PassDays(2);

        Assert.That(Own(Cloud.grandRDB)!.index, Is.GreaterThan(100));
    }

    /// <summary>Otherwise a game that ends in between would leave the player out of the season.</summary>
    [Test]
    public void A_result_reaches_all_boards_at_once()
    {
        Visit();
        List<int> boards = [];
        // Counts the scores within each change to the database. One entry of 4 means that all
        // boards were written together; separate writes would give 1, 1, 1, 1.
        Database.Changed += news => boards.Add(news.Count(path => path.EndsWith("/elo", StringComparison.Ordinal)));
        Fight(300);

        Assert.That(boards.Where(count => count > 0), Is.EqualTo([4]));
    }

    [TestCase(300, "true", "0")]
    [TestCase(0, null, null)]
    public void A_result_notes_who_has_fought_in_which_group_and_session(int score, string? member, string? session)
    {
        Visit();
        Fight(score);

        var id = Auth.Instance.GetUserId();
        var group = $"session-groups/{Record.currGroup}";
        Assert.That(Database.Find($"{group}/users/{id}"), Is.EqualTo(member));
        Assert.That(Database.Find($"{group}/session"), Is.EqualTo(session));
        Assert.That(Database.Find($"users/{id}/sessionplay"), Is.EqualTo(session));
    }

    [Test]
    public void Who_deletes_his_account_is_on_no_board_and_in_no_group()
    {
        Visit();
        Fight(300);
        // Shows that his id could be found before the deletion; without this, the empty result
        // below would prove nothing.
        Assert.That(Own(), Is.Not.Empty);

        Backend.Get<LocalSignIn>().Forget(Auth.Instance.GetUserId());
        Assert.That(Own(), Is.Empty);

        // Searches the whole database for paths with his id, so data added elsewhere later is
        // covered too.
        static IEnumerable<string> Own() => Database.Below("").Keys.Where(path => path.Contains(Auth.Instance.GetUserId(), StringComparison.Ordinal));
    }

    /// <summary>
    /// The cases are an entry without its second part, the same first number twice, a score that
    /// isn't a number and an empty wave.
    /// </summary>
    [TestCase("used-hero", "7")]
    [TestCase("used-hero", "7-0,7-1")]
    [TestCase("elo", "many")]
    [TestCase("wave", "")]
    public void A_damaged_row_is_left_out(string name, string text)
    {
        Visit();
        Fight(500);
        Assert.That(Board(Cloud.groupRDB).Select(row => row.username), Does.Contain("Mira"));
        Database.Set($"{Leaderboard.GroupResults}/{Record.currGroup}/{Auth.Instance.GetUserId()}/{name}", text);

        Assert.That(Board(Cloud.groupRDB).Select(row => row.username), Has.None.EqualTo("Mira").And.Not.Empty);
        // The damage must be reported, but without the player's id in the text.
        Assert.That(Host.Reports.Select(it => it.What), Has.Some.Contains("leaderboard").And.None.Contains(Auth.Instance.GetUserId()));
    }

    [TestCase("users/{0}/rank", false)]
    [TestCase("users/{0}/playing/battle", false, Description = "in no session that is under way")]
    [TestCase("group-result/0-0/{0}/elo", true)]
    [TestCase("group-result/0-0/another/elo", false)]
    [TestCase("session-groups/0-0/users/another", false)]
    [TestCase("session-result/0/{0}/username", true)]
    [TestCase("session-result/0/{0}/elo", false)]
    [TestCase("all-grand-result/another/username", false)]
    [TestCase("session-grands/curr-gs/live-session", false)]
    [TestCase("tournament/{0}/session", false)]
    public void The_player_writes_only_what_is_his(string path, bool canWrite)
    {
        // Null until the database has answered. A missing answer equals neither true nor false, so
        // it fails both kinds of case.
        bool? isWritten = null;
        Backend.Get<IRealtimeDatabase>().Update(new Dictionary<string, string?> { [string.Format(path, Auth.Instance.GetUserId())] = "" }, it => isWritten = it);
        Player.Step(1);

        Assert.That(isWritten, Is.EqualTo(canWrite));
    }
}
