namespace Lampway.Tests;

/// <summary>Tests how sessions begin and end, who rises to the next league, and what that pays.</summary>
public class SeasonTests : TournamentTest
{
    const int Unbeaten = 1_000_000;

    [Test]
    public void Whoever_wins_his_group_goes_up_is_paid_once_and_meets_the_next()
    {
        Assert.That(Visit(), Is.True);
        Assert.That((Session.isLiveSession, Session.sessionCount), Is.EqualTo((true, 1)));
        Assert.That(Record.currGroup, Is.EqualTo(Session.GroupByRank(-1)));
        Assert.That(Record.tournamentEnergy, Is.EqualTo(3));

        PassDays(1);
        Assert.That(Fight(Unbeaten), Is.True);
        Assert.That(Board(Cloud.groupRDB)[0].username, Is.EqualTo("Mira"));

        PassDays(2.1f);
        Visit();
        Assert.That(Session.isLiveSession, Is.False, "The season should be over, and wait until its rewards are collected");
        Assert.That(Record.rank, Is.EqualTo((int)RankType.Silver));
        Assert.That(Record.IsNoneClaim, Is.False);

        var gems = User.MoneyData.Ruby;
        var crystals = User.MoneyData.Topaz;
        var rewards = TournamentService.Instance.Config.season.rewards[(int)RankType.Silver];
        Assert.That(Collect().Select(it => it.Quantity), Is.EqualTo(rewards.Take(2).Select(it => it.quantity)));
        Assert.That((User.MoneyData.Ruby - gems, User.MoneyData.Topaz - crystals), Is.EqualTo(((double)rewards[0].quantity, (double)rewards[1].quantity)));
        Assert.That(Collect(), Is.Empty, "Rewards should be paid only once");

        Player.Step(2);
        Visit();
        Assert.That((Session.isLiveSession, Session.sessionCount, Record.currGroup), Is.EqualTo((true, 2, Session.GroupByRank((int)RankType.Silver))));
    }

    [Test]
    public void Maps_for_newcomers_come_only_in_his_first_two_seasons()
    {
        Assert.That(MapsFrom(0, 2), Is.EqualTo([0, 10]));
        Assert.That(MapsFrom(2, 12).Chunk(4), Has.All.EqualTo(new[] { 15, 20, 25, 30 }));
        Assert.That(MapsFrom(-8, 8).Chunk(4), Has.All.EquivalentTo(new[] { 15, 20, 25, 30 }), "The rivals' earlier seasons need maps, too");

        static IEnumerable<int> MapsFrom(int first, int count) => Enumerable.Range(first, count).Select(number => new TournamentSession(number, default).Map);
    }

    /// <summary>On a server whose sessions follow the clock, the next one begins even if a player hasn't collected the rewards.</summary>
    [Test]
    public void Who_comes_after_the_next_session_has_begun_is_paid_for_each_once()
    {
        Visit();
        Fight(500);
        Database.Set($"{LocalTournament.Folder}/{Auth.Instance.GetUserId()}/session", "1");
        Visit();
        Assert.That((Session.isLiveSession, Record.currSession), Is.EqualTo((true, "1")));
        Assert.That(Collect(), Has.Count.EqualTo(2));
        Assert.That(Collect(), Is.Empty, "Rewards should be paid only once");

        Visit();
        Fight(5);
        PassDays(4);
        Visit();
        Assert.That(Session.isLiveSession, Is.False);
        Assert.That(Collect(), Has.Count.EqualTo(2));
        Assert.That(Collect(), Is.Empty, "Rewards should be paid only once");
    }

    [TestCase(0, true, 1, Description = "who hasn't fought has missed nothing: the session is new again")]
    [TestCase(500, false, 1, Description = "who has is still paid after a month")]
    public void Staying_away_costs_nothing(int score, bool isLive, int session)
    {
        Visit();
        if (score > 0)
            Fight(score);
        PassDays(30);
        Visit();

        Assert.That((Session.isLiveSession, Session.sessionCount), Is.EqualTo((isLive, session)));
        Assert.That(Record.IsNoneClaim, Is.EqualTo(isLive));
        Assert.That(Session.isLiveSession ? Session.endSession - Backend.Get<LocalTimeAndRegion>().Now : TimeSpan.Zero, Is.GreaterThan(TimeSpan.FromDays(isLive ? 2.6 : -1)));
    }

    [Test]
    public void No_session_ends_during_a_battle_and_a_result_that_cannot_be_sent_still_counts()
    {
        Visit();
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        PassDays(4);
        Player.Step(2);
        LocalBackend.Current.IsOnline = false;
        Assert.That(Post(Unbeaten), Is.False);

        LocalBackend.Current.IsOnline = true;
        PassDays(4);
        Visit();

        Assert.That((Session.isLiveSession, Record.rank), Is.EqualTo((false, (int)RankType.Silver)));
        Assert.That(Own(Cloud.sessionRDB)!.elo, Is.EqualTo(Unbeaten));
    }

    /// <summary>One player is in the first season, the other in the second.</summary>
    [Test]
    public void A_result_that_waits_for_the_server_outlasts_another_players_evening()
    {
        var mira = Auth.Instance.GetUserId();
        Visit();
        Fight(5);
        PassDays(4);
        Visit();
        Collect();
        Visit();
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        LocalBackend.Current.IsOnline = false;
        Post(Unbeaten);
        LocalBackend.Current.IsOnline = true;

        ChangePlayer("newPlayer");
        Visit();
        Fight(5);
        Assert.That(Own(Cloud.sessionRDB)!.elo, Is.EqualTo(5), "The result that waits belongs to the other player");
        ChangePlayer("accountrow");
        Assert.That(Auth.Instance.GetUserId(), Is.EqualTo(mira));
        Visit();

        Assert.That(Own(Cloud.sessionRDB)?.elo, Is.EqualTo(Unbeaten));

        void ChangePlayer(string answer)
        {
            Do(SignOutController.Instance.SignOut);
            Press("yes");
            Player.StepUntil(() => !Auth.IsUserLoggedIn, atMost: 3);
            Auth.Instance.SignInGoogle();
            Player.StepUntil(() => Player.Sees(answer), atMost: 3);
            Press(answer);
            Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 3);
        }
    }

    [Test]
    public void A_result_that_is_lost_on_its_way_is_sent_again()
    {
        Visit();
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        LocalBackend.Current.AnswerSeconds = .8f;
        Post(Unbeaten);   // his best so far has been read, and this result is on its way
        LocalBackend.Current.IsOnline = false;
        Player.Step(1);

        LocalBackend.Current.IsOnline = true;
        LocalBackend.Current.AnswerSeconds = .1f;
        Visit();
        Assert.That(Own(Cloud.sessionRDB)?.elo, Is.EqualTo(Unbeaten));
    }

    [Test]
    public void Bought_energy_is_still_there_when_the_server_refuses_the_battle()
    {
        Visit();
        User.TournamentUserData.AddEnergy(1);
        var energy = Cloud.TournamentEnergy;
        LocalBackend.Current.IsOnline = false;
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        LocalBackend.Current.IsOnline = true;
        Visit();

        Assert.That(Cloud.TournamentEnergy, Is.EqualTo(energy));
    }

    /// <summary>The message comes so late that the game no longer waits for it, and the player has already fought again.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void A_new_day_or_a_battle_that_the_server_hears_of_too_late_changes_no_energy(bool isNewDay)
    {
        Visit();
        Database.Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "0");
        Player.Step(1);
        User.TournamentUserData.AddEnergy(1);
        Sleep(isNewDay ? Day : 0);
        LocalBackend.Current.AnswerSeconds = 33;
        if (isNewDay)
            Cloud.RefillTournamentEnergy(_ => { });
        else
            Cloud.BeginBattle(_ => { });
        LocalBackend.Current.AnswerSeconds = .1f;
        Visit();
        var energy = Cloud.TournamentEnergy;
        Fight(5);
        Player.Step(33);
        Visit();

        Assert.That(Cloud.TournamentEnergy, Is.EqualTo(energy - 1));
    }

    [TestCase(0, false)]
    [TestCase(1, true)]
    public void A_new_day_fills_up_what_he_has_with_the_energy_of_a_battle_only_if_that_never_opened(int bought, bool hasOpened)
    {
        Visit();
        User.TournamentUserData.AddEnergy(bought);
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        if (hasOpened)
            TournamentResults.Keep(GamePlayUtils.ModelOf(new()));
        Sleep(Day);
        Cloud.RefillTournamentEnergy(_ => { });
        Player.Step(1);
        Visit();

        Assert.That(Cloud.TournamentEnergy, Is.EqualTo(TournamentService.Instance.Config.energy.max));
    }

    [Test]
    public void Energy_that_comes_again_with_a_restored_backup_is_counted_once()
    {
        Visit();
        User.TournamentUserData.AddEnergy(3);
        var backup = User.GetDataCloud();
        Visit();
        User.TournamentUserData.AddEnergy(1);
        Visit();
        var energy = Cloud.TournamentEnergy;

        Assert.That(User.SetDataFromCloud(backup));
        Visit();
        Assert.That(Cloud.TournamentEnergy, Is.EqualTo(energy));
    }

    /// <summary>The first result must not end the season before the second one has arrived.</summary>
    [Test]
    public void Of_two_results_that_wait_both_count()
    {
        Visit();
        foreach (var score in (int[])[5, Unbeaten])
        {
            LocalBackend.Current.IsOnline = true;
            Cloud.BeginBattle(_ => { });
            Player.Step(1);
            LocalBackend.Current.IsOnline = false;
            Post(score);
        }
        PassDays(4);
        LocalBackend.Current.IsOnline = true;
        Visit();

        Assert.That((Record.rank, Own(Cloud.sessionRDB)!.elo), Is.EqualTo(((int)RankType.Silver, Unbeaten)));
    }

    [Test]
    public void A_late_result_lets_no_session_end_during_the_next_battle()
    {
        Visit();
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        LocalBackend.Current.AnswerSeconds = 4;
        Post(5);
        Cloud.BeginBattle(_ => { });
        Player.Step(12);
        LocalBackend.Current.AnswerSeconds = .1f;
        PassDays(4);
        Player.Step(2);
        Post(Unbeaten);
        Visit();

        Assert.That(Record.rank, Is.EqualTo((int)RankType.Silver));
    }

    [Test]
    public void A_season_that_a_wrong_clock_has_ended_still_pays()
    {
        PassDays(10);
        Visit();
        Fight(500);
        PassDays(4);
        Player.Step(2);
        PassDays(-14);
        Player.Step(2);
        Visit();

        Assert.That((Session.isLiveSession, Collect().Count), Is.EqualTo((false, 2)));
        Visit();
        Assert.That((Session.isLiveSession, Session.sessionCount), Is.EqualTo((true, 2)));
    }

    [TestCase(2)]
    [TestCase(11, Description = "longer than anybody waits")]
    public void However_slow_the_server_is_rewards_are_paid_once(float seconds)
    {
        Visit();
        Fight(500);
        PassDays(4);
        Visit();
        var gems = User.MoneyData.Ruby;
        var owed = Record.Claimable.Gems;
        LocalBackend.Current.AnswerSeconds = seconds;
        using (Cloud.WatchTournament(_ => Cloud.TournamentInit(_ => { })))
        {
            for (var press = 0; press < 12; press++)
            {
                Cloud.ClaimReward();
                Player.Step(3);
            }
        }

        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(owed));
    }

    [Test]
    public void The_fourth_session_also_pays_for_the_place_in_the_grand_season()
    {
        for (var session = 1; session <= TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON; session++)
        {
            Visit();
            Assert.That(Session.sessionCount, Is.EqualTo(session));
            Fight(Unbeaten);
            PassDays(3.1f);
            Visit();
            if (session < TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON)
                Collect();
            Player.Step(2);
        }
        var rules = TournamentService.Instance.Config;
        var grand = Session.grandSessionId;

        Assert.That((Own(Cloud.grandRDB)!.elo, Own(Cloud.grandRDB)!.index), Is.EqualTo((4 * Unbeaten, 0)));
        Assert.That(Collect()[0].Quantity, Is.EqualTo(rules.season.rewards[Record.rank][0].quantity + rules.grand_reward.rewards[0][0].quantity));
        Player.Step(2);
        Visit();
        Assert.That((Session.sessionCount, Session.grandSessionId), Is.EqualTo((1, $"{int.Parse(grand) + 1}")));
    }

    /// <summary>The player didn't take part in the last session, or the leaderboard sent the place only after its rewards were collected.</summary>
    [Test]
    public void The_place_in_the_grand_season_pays_also_by_itself_and_once()
    {
        Visit();
        Fight(Unbeaten);
        PassDays(4);
        Visit();
        Collect();
        var state = $"{LocalTournament.Folder}/{Auth.Instance.GetUserId()}";
        Database.Set(new Dictionary<string, string?> { [$"{state}/session"] = "3", [$"{state}/ended"] = Backend.Get<LocalTimeAndRegion>().Now.ToString("O") });
        Visit();

        var rewards = TournamentService.Instance.Config.grand_reward.rewards[0];
        Assert.That((Session.isLiveSession, Session.sessionCount), Is.EqualTo((false, 4)));
        Assert.That(Collect().Select(it => it.Quantity), Is.EqualTo(rewards.Select(it => it.quantity)));
        Visit();
        Assert.That(Collect(), Is.Empty);
    }

    [TestCase(0, 110, 0)]
    [TestCase(10, 110, 1)]
    [TestCase(15, 110, 4)]
    [TestCase(80, 110, 7)]
    [TestCase(11, 12, null)]
    [TestCase(11, 22, null, Description = "the last band but one takes all who are left")]
    [TestCase(24, 2400, 2)]
    public void The_grand_season_pays_by_bands_of_places(int index, int total, int? tier) => Assert.That(FirebaseRDB.TierOf(index, total), Is.EqualTo(tier));

    [Test]
    public void The_percentages_on_the_screen_are_those_by_which_the_grand_season_pays()
    {
        const int Others = 10_000, HalfAPercent = Others / 200;
        foreach (var (band, percent) in TournamentService.Instance.Config.grand_reward.rate.SkipLast(1).Index())
        {
            var end = percent * Others / 100;
            Assert.That(new[] { end - HalfAPercent, end + HalfAPercent }.Select(index => FirebaseRDB.TierOf(index, Others + 10)), Is.EqualTo(new int?[] { 2 + band, 3 + band }));
        }
    }

    [Test]
    public void Of_several_battles_the_best_score_and_the_best_wave_stay_and_all_else_is_the_latest()
    {
        Visit();
        Fight(500, wave: 20);
        Fight(300, wave: 25);
        Fight(400, wave: 15);

        var row = Own(Cloud.groupRDB)!;
        Assert.That((row.elo, row.wave), Is.EqualTo((500, 25)));
        Assert.That(Own(Cloud.allGrandRDB)!.elo, Is.EqualTo(500));
        Assert.That(Database.Find($"{Leaderboard.GroupResults}/{Record.currGroup}/{Auth.Instance.GetUserId()}/playtime"), Is.EqualTo($"{15 * 30}"));
    }

    /// <summary>The server still owes the rewards, and learns at the next visit that the player has them.</summary>
    [Test]
    public void Rewards_that_the_server_cannot_note_are_paid_once([Values] bool areFromOlderVersion)
    {
        Visit();
        Fight(500);
        PassDays(4);
        Visit();
        if (areFromOlderVersion)
            Database.Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/{UserTournamentModel.Claimed}/debt", null);
        Player.Step(1);
        LocalBackend.Current.IsOnline = false;
        Assert.That(Collect(), Is.Not.Empty);

        LocalBackend.Current.IsOnline = true;
        Visit();
        Assert.That(Collect(), Is.Empty);
        Visit();
        Assert.That((Session.isLiveSession, Session.sessionCount), Is.EqualTo((true, 2)));
        Assert.That(Amounts.Select(Database.Find), Is.All.EqualTo("0"));

        // Older versions left the amounts there.
        Database.Set(Amounts.ToDictionary(path => path, _ => (string?)"20"));
        Visit();
        Assert.That(Record.IsNoneClaim);
        Assert.That(Record.Claimable, Is.EqualTo((0, 0)));
    }

    static IEnumerable<string> Amounts => from name in (string[])["gem", "gold", "elo"] select $"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/{UserTournamentModel.Claimed}/{name}";
}
