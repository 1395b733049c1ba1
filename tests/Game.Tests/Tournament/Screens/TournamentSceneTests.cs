/*
 * Plays through the tournament's screens as a player would, by pressing buttons, letting time pass
 * and reading what is shown. Each test starts on the map with ten maps won, and most go in through
 * Open and come back through Leave. Game time moves in two ways: Wait sleeps for days and then
 * lets the screens run for a moment, while Player.Step only runs them for some seconds. Server
 * trouble is staged through LocalBackend.Current, and server data is changed by writing to
 * Database directly.
 */
namespace Lampway.Tests;

/// <summary>Tests the tournament's own screens.</summary>
public class TournamentSceneTests : TournamentTest
{
    const string Hub = SceneNameConstants.TOURNAMENT;

    /// <summary>
    /// The panel is looked up at each reading, because the screen may have been closed and opened
    /// again since the last one.
    /// </summary>
    string Place => Player.Find<TournamentStandingUI>().placeLb.text;

    [SetUp]
    public void ComeHome()
    {
        WinMaps(10);
        ComeToQuietMap();
        Player.Step(2);
    }

    /// <summary>
    /// Pop-ups are closed first, so that the map's button can be pressed whatever the test has left
    /// open. The two seconds let the server's answers arrive, but only while those are quick.
    /// </summary>
    void Open()
    {
        Do(() => Scenes.CloseAllPopUp());
        Press("tournament");
        Player.Step(2);
    }

    /// <summary>
    /// The assertion makes this more than a key press: it fails if Escape has closed only a window
    /// above the tournament, so close such windows before calling it.
    /// </summary>
    void Leave()
    {
        Do(() => Player.Press(Key.Escape));
        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    /// <summary>
    /// The days are multiplied before the cast, so fractions such as 2.5 or 3.01 survive. The three
    /// seconds afterwards let the screens notice the new time, so a test that needs the moment
    /// right after a sleep must call Sleep itself.
    /// </summary>
    void Wait(double days)
    {
        Sleep((long)(days * Day));
        Player.Step(3);
    }

    [Test]
    public void The_player_sees_his_place_whom_he_overtakes_next_and_how_much_is_missing()
    {
        Open();
        Assert.That((Player.Sees("reason"), Place), Is.EqualTo((false, "No place yet")), "The player should have no place before the first battle");

        Leave();
        Fight(1500);
        // Two and a half days bring rivals onto the board while the season of three days is still
        // on.
        Wait(2.5);
        Open();
        Look();

        var board = Board(Cloud.groupRDB);
        // The index counts from zero. At index 4 the screen must say "Place 5 of 30" and name the
        // row at index 3 as the next to overtake, so the score of 1500 has to leave at least one
        // rival ahead.
        var place = board.ToList().FindIndex(row => row.uid == Auth.Instance.GetUserId());
        var standing = Player.Find<TournamentStandingUI>();
        Assert.That((Place, standing.moveLb.text, standing.aheadName.text), Is.EqualTo(($"Place {place + 1} of 30", "Staying in: Bronze", board[place - 1].username)));
        Assert.That(standing.missingLb.text, Is.EqualTo($"{board[place - 1].elo - 1500} points ahead"));
    }

    [Test]
    public void A_board_opens_at_its_best_and_his_own_row_is_always_in_sight()
    {
        Open();
        Fight(300);
        Leave();
        Wait(2.5);
        Open();
        var list = Player.Find<RecyclingList>("scroller");
        Assert.That((Player.Sees("OwnerItem"), list.FirstVisible), Is.EqualTo((true, 0)));

        // Scrolling to row 20 takes the top out of view, which shows that the player's own row
        // doesn't scroll away with the list. It also gives the change of tab below something to
        // reset.
        list.JumpTo(20);
        Player.Step(.2f);
        Assert.That(Player.Sees("OwnerItem"));
        Assert.That(list.FirstVisible, Is.Positive);

        Press("seasonTab");
        Player.Step(1);
        Assert.That(list.FirstVisible, Is.Zero);
        var own = Player.Find<TournamentItemUI>("OwnerItem");
        // With 300 points he isn't among the rows that were read, so the expected place is the one
        // that PlaceBelow works out from them.
        Assert.That((own.rankLb.text, own.nameLb.text), Is.EqualTo(($"{TournamentBoard.PlaceBelow(Board(Cloud.sessionRDB), 300)}", "Mira")), "The player's row should show a place far below the best hundred");

        // The row is filled by hand here, because an order as high as 10,000 doesn't come up in
        // play. It must give "N/A" and not the number.
        own.SetData(new(10_000, new()), hasWaves: true);
        Assert.That(own.rankLb.text, Is.EqualTo("N/A"));
    }

    [Test]
    public void A_season_that_ends_before_his_eyes_pays_and_the_next_begins_by_itself()
    {
        Open();
        // The score is far above the rivals' so that he surely goes up a league. The wait then
        // ends just after the season's three days with the screen still open, so the verdict has
        // to appear without a new visit.
        Fight(1_000_000);
        Wait(3.01);
        Assert.That(Player.Sees("bagCollection"));
        Assert.That(Player.Sees("btnPlay"), Is.False);
        Assert.That(Player.Find<TournamentVerdictUI>().moveLb.text, Is.EqualTo("Going up: Silver"));
        Assert.That(Hears("ui/league-up"));
        Leave();
        // The reward is still unclaimed after leaving, so the news must stay until the bag has
        // been collected, and be gone after that.
        Assert.That(TournamentService.Instance.HasNews, "The tournament should have news after the season's end");
        Open();

        var gems = User.MoneyData.Ruby;
        Press("bagCollection");
        Player.StepUntil(() => Front == SceneNameConstants.REWARD_GIFT_POPUP, atMost: 2);
        Assert.That(User.MoneyData.Ruby, Is.GreaterThan(gems));
        // Claiming also stores a backup under this description. It reaches the database a little
        // later than the gems, hence the extra seconds.
        Player.Step(3);
        Assert.That(Database.Below($"{FirebaseRDB.Descriptions}/").Values, Does.Contain("[Rune] Back up when claim tournament"));
        Do(() => Scenes.Close());

        Assert.That((Player.Sees("btnPlay"), Player.Find<Text>("SeasonLb").text, Player.Find<Text>("RankLb").text), Is.EqualTo((true, "Current season: 2", "Silver")));
        Assert.That(TournamentService.Instance.HasNews, Is.False);

        Leave();
        // Both leagues must have been logged, 0 from before the rise and 1 from after it. The
        // check doesn't look at their order.
        Assert.That(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile), Does.Contain("""tournament_tier","value":"0""").And.Contain("""tournament_tier","value":"1"""));
    }

    /// <summary>On a server whose sessions follow the clock, one that the player never joined can be over, and the next be days away.</summary>
    [Test]
    public void Between_two_seasons_he_sees_when_the_next_begins()
    {
        Open();
        var state = $"{LocalTournament.Folder}/{Auth.Instance.GetUserId()}";
        // Both values go in with one call, so that the screen can't react to session 5 before its
        // end is known. As it ended just now and the next is three days away, the countdown has
        // dropped to 2d 23h 59m by the time it is read.
        Database.Set(new Dictionary<string, string?> { [$"{state}/session"] = "5", [$"{state}/ended"] = Backend.Get<LocalTimeAndRegion>().Now.ToString("O") });
        Player.StepUntil(() => !Player.Sees("btnPlay"), atMost: 3);
        Player.Step(.1f);
        Look();

        Assert.That(Player.Find<Text>("timeToNext").text, Does.StartWith("Opens in 2d 23h 59m "));
        Assert.That(Player.Sees("nextSeason"), Is.False);
        Assert.That(Player.Sees("beforeImg"), Is.False, "Nothing should be shown of a season in which the player hasn't fought");
    }

    /// <summary>The season should have ended, but a battle that was cut off has kept it open until the player came.</summary>
    [Test]
    public void On_a_slow_server_a_season_that_has_yet_to_be_reckoned_is_awaited()
    {
        Open();
        Fight(300);
        // The battle is begun and not finished, which keeps the season open past its three days. A
        // result for wave 3 is kept, so that there is something to reckon when the player returns.
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        TournamentResults.Keep(GamePlayUtils.ModelOf(new() { wave = 3 }));
        Leave();
        Wait(4);
        // The server is slowed only now, so that the preparation above runs at normal speed and
        // just the visit has to wait for its answers.
        LocalBackend.Current.AnswerSeconds = 4;

        Press("tournament");
        // Waiting for either button ends the loop at the first outcome. If the screen offers play
        // before the season is reckoned, the next assertion fails at once and not after a minute.
        Player.StepUntil(() => Player.Sees("btnPlay") || Player.Sees("bagCollection"), atMost: 60);
        Assert.That(Player.Sees("bagCollection"));
    }

    [Test]
    public void At_midnight_there_is_energy_again_and_nothing_is_set_up_without_a_reason()
    {
        Open();
        // One below the maximum of 3, so that the refill at midnight can be seen.
        Database.Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "2");
        Player.Step(1);
        Assert.That(Player.Find<Text>("EnergyLb").text, Is.EqualTo("2/3"));

        var visits = 0;
        EventDispatcher.Instance.RegisterListener(EventID.LoadCompleteTournament, (_, _) => visits++);
        // Eight seconds without any change must not load the tournament again. The new day may do
        // so, but three times at most.
        Player.Step(8);
        Assert.That(visits, Is.Zero);

        Wait(1);
        Assert.That(Player.Find<Text>("EnergyLb").text, Is.EqualTo("3/3"));
        Assert.That(visits, Is.InRange(1, 3));
    }

    /// <summary>Both the tournament's screen and the start of a battle ask for the new day's energy. Each of them is the first in one case.</summary>
    [TestCase(1.5f)]
    [TestCase(2.5f)]
    public void Whoever_begins_a_night_just_after_midnight_can_go_on(float seconds)
    {
        Open();
        LocalBackend.Current.AnswerSeconds = 1;
        // Sleep is called directly, because the three seconds that Wait adds are longer than both
        // cases. The answers would then be there before the button is pressed, and nothing would
        // be tested.
        Sleep(Day);
        Player.Step(seconds);
        Press("btnPlay");
        Player.Step(6);

        Assert.That((Front, Player.Find<TournamentScene>().hall.Active), Is.EqualTo((SceneNameConstants.SELECT_HERO, true)));
    }

    [TestCase(false, Description = "offline")]
    [TestCase(true, Description = "the server is silent")]
    public void Without_an_answer_he_can_try_again_or_go(bool isOnline)
    {
        LocalBackend.Current.IsOnline = isOnline;
        LocalBackend.Current.Answers = false;
        Do(() => Scenes.CloseAllPopUp());
        Do(() => Scenes.AddScreen(Hub));
        // Both cases must end at the retry button within 11 seconds, whether the connection is
        // missing or the server just doesn't reply.
        Player.StepUntil(() => Player.Sees("retry"), atMost: 11);

        // Both switches are set back, because the offline case has turned off both and the silent
        // one only the second.
        LocalBackend.Current.IsOnline = true;
        LocalBackend.Current.Answers = true;
        Press("retry");
        Player.Step(2);
        Assert.That(Player.Sees("btnPlay"));

        Leave();
    }

    /// <summary>The server has sent the session, and then stops replying.</summary>
    [Test]
    public void A_server_that_falls_silent_halfway_can_be_tried_again()
    {
        Do(() => Scenes.CloseAllPopUp());
        LocalBackend.Current.AnswerSeconds = 1;
        Press("tournament");
        // At one second for an answer, 1.5 seconds let the first one in and leave the next under
        // way when the server falls silent.
        Player.Step(1.5f);
        LocalBackend.Current.Answers = false;
        Player.StepUntil(() => Player.Sees("retry"), atMost: 35);

        LocalBackend.Current.Answers = true;
        // The retry has only two seconds to load everything, so the answers must be quick again.
        LocalBackend.Current.AnswerSeconds = .1f;
        Press("retry");
        Player.Step(2);
        Assert.That(Player.Sees("btnPlay"));
    }

    [Test]
    public void Nobody_comes_in_without_an_account()
    {
        Auth.Instance.LogOutUser();
        Player.Step(1);
        Open();
        Do(() => Player.Press(Key.Escape));
        Player.Step(1);
        Assert.That((Player.Find<Text>(SceneNameConstants.NOTIFY_POPUP).text, Player.Sees(Hub)), Is.EqualTo((LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE), false)));

        Open();
        // Choosing an account must lead on into the tournament by itself; its button isn't pressed
        // again.
        Press("signIn");
        Press("accountrow");
        Player.Step(2);
        Assert.That((Front, Player.Sees("btnPlay")), Is.EqualTo((Hub, true)));
        Assert.That(Session.isLiveSession);
    }

    [Test]
    public void Without_a_connection_play_leads_back_to_the_map()
    {
        Open();
        // The connection is cut only after the screen has loaded, so it is the press on play that
        // finds it missing and has to close the tournament.
        LocalBackend.Current.IsOnline = false;
        Press("btnPlay");
        Player.Step(1);

        Assert.That((Player.Sees(Hub), Player.Find<Text>(SceneNameConstants.NOTIFY_POPUP).text), Is.EqualTo((false, LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET))));
    }

    [TestCase(1, true)]
    [TestCase(4, false, Description = "the season is over")]
    public void Whoever_comes_back_to_the_window_finds_the_tournament_only_while_its_season_lasts(int days, bool isThere)
    {
        Open();
        Fight(5);
        // The days pass while the game is suspended, so the screen learns only on its return
        // whether the season is over. One day is within the three of a season, four are not.
        World.Suspend(true);
        Wait(days);
        World.Suspend(false);
        Player.Step(1);

        Assert.That(Player.Sees(Hub), Is.EqualTo(isThere));
    }

    [TestCase(true)]
    [TestCase(false)]
    [TestCase(true, true, Description = "and has changed to another progress there")]
    public void Who_lacks_the_gems_for_another_night_is_asked_again_when_he_comes_from_the_shop(bool hasBoughtSome, bool isAnother = false)
    {
        Open();
        Database.Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "0");
        Player.Step(1);
        var price = TournamentService.Instance.Config.energy.price;
        // One gem short, so that a single gem bought in the shop makes exactly the price and
        // leaves 0 after the purchase.
        User.MoneyData.Ruby = price - 1;
        Press("btnPlay");
        Press("leftBtn");
        Press("yes");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.SHOP));

        User.MoneyData.Ruby += hasBoughtSome ? 1 : 0;
        // The data put in is the player's own, so gems and energy don't change. It still counts as
        // another progress, and the question from before the shop must not come back for it.
        if (isAnother)
            User.SetDataFromCloud(User.GetDataCloud());
        Do(() => Player.Press(Key.Escape));
        Player.Step(1);
        Assert.That(Front, hasBoughtSome && !isAnother ? Is.EqualTo(SceneNameConstants.REQUIRE_CHOICE_POPUP) : Is.Not.EqualTo(SceneNameConstants.REQUIRE_CHOICE_POPUP));
        if (!hasBoughtSome || isAnother)
            return;

        Press("leftBtn");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.SELECT_HERO));
        // The energy was 0 and one was bought. Choosing heroes doesn't spend it yet, so 1 is left.
        Assert.That((User.MoneyData.Ruby, Cloud.TournamentEnergy), Is.EqualTo((0, 1)));
    }

    /// <summary>While the player is asked whether to buy energy, the new day refills it, so that there is more than a day's. Then the player doesn't fight.</summary>
    [Test]
    public void Bought_energy_costs_its_price_once_and_is_still_there_after_midnight()
    {
        Open();
        Database.Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "0");
        Player.Step(1);
        var energy = TournamentService.Instance.Config.energy;
        User.MoneyData.Ruby = 3 * energy.price;
        Press("btnPlay");
        // Midnight passes while the question is open and fills the energy up to the maximum, so
        // the purchase afterwards makes it max + 1.
        Wait(1);
        Press("leftBtn");
        Do(() => Player.Press(Key.Escape));
        // A second midnight must not cut the surplus down to the maximum. The gems show that the
        // price was paid once: of three prices, two are left.
        Wait(1);

        Assert.That((User.MoneyData.Ruby, Cloud.TournamentEnergy), Is.EqualTo((2 * energy.price, energy.max + 1)));
    }

    [Test]
    public void Whoever_plays_next_on_this_device_is_owed_no_season_of_the_last_player()
    {
        // The claim is set by hand, which spares the test a whole season. Signing out must clear
        // it, or the next account would be offered this reward.
        TournamentService.Instance.Data.CanReceive = true;
        TournamentService.Instance.Data.AddStackSaveData();
        Do(SignOutController.Instance.SignOut);
        Press("yes");
        Player.StepUntil(() => !Auth.IsUserLoggedIn, atMost: 3);

        Assert.That(TournamentService.Instance.Data.CanReceive, Is.False);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Nobody_takes_part_without_a_name(bool tellsIt)
    {
        // The name is emptied through the service and in the user's data too, so that neither
        // still holds one when the tournament asks.
        PlayerService.Instance.UpdateUserInfo("", "de", "en");
        Player.Step(1);
        User.UserInfoData.name = "";
        Open();
        Assert.That(Front, Is.EqualTo(SceneNameConstants.TOURNAMENT_SET_NAME));

        if (tellsIt)
        {
            Player.Find<TextInput>("inputField").text = "Toma";
            Press("ok");
        }
        else
        {
            Do(() => Player.Press(Key.Escape));
        }
        Player.Step(2);
        Assert.That((Front, Player.Sees("btnPlay")), Is.EqualTo((tellsIt ? Hub : SceneNameConstants.WORLD_MAP, tellsIt)));
    }

    [Test]
    public void Rewards_are_listed_by_league_and_by_place_and_his_own_are_marked()
    {
        Open();
        Fight(1_000_000);
        Press("rewards");
        Player.Step(1);
        // The count of 2 for Bronze is the number of amounts shown in that row. A medal would make
        // it higher.
        Assert.That(Lines(), Has.Count.EqualTo(8).And.Exactly(1).EqualTo(("Bronze", true, 2)), "The list should leave out medals, which are worth nothing");

        Press($"{SceneNameConstants.TOURNAMENT_REWARD}/grandTab");
        Look();
        Assert.That(Lines().Select(line => (line.Title, line.IsHis)).Take(3), Is.EqualTo(new[] { ("1st", true), ("2nd-10th", false), ("11th-1%", false) }));
        Assert.That(Lines().Select(line => line.Title).Skip(3), Is.EqualTo(["2-10%", "11-20%", "21-40%", "41-70%", "71-100%"]));

        // Reads the rows as they are shown. An active players node marks his own row, and only
        // active children count as amounts, because a row may hold hidden ones.
        List<(string Title, bool IsHis, int Amounts)> Lines()
        {
            List<TournamentRewardItemUI> rows = [];
            Scenes.GetRoot(SceneNameConstants.TOURNAMENT_REWARD)!.GetAll(rows);
            return [.. rows.Select(row => (row.RankNameLb.text, row.players.Active, row.listGift.Node.Children.Count(amount => amount.Active)))];
        }
    }

    /// <summary>The text of the rules contains numbers that the code also has, so both must agree.</summary>
    [Test]
    public void The_rules_say_how_many_go_up_and_down()
    {
        // RivalsInGroup doesn't include the player, hence the one more.
        const int Bronze = (int)RankType.Bronze, Master = (int)RankType.Master, Members = TournamentField.RivalsInGroup + 1;
        var best = LastWho(goes: Bronze + 1, from: Bronze);
        var bestOfMasters = LastWho(goes: Master + 1, from: Master);
        // The last place that still stays in Master; whoever is below it goes down.
        var last = Enumerable.Range(1, Members).Last(place => RankUserData.NextLeague(Master, place) == Master);

        Assert.That(TournamentSession.Days, Is.EqualTo(3));
        Assert.That(LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_RULE), Does.Contain($"three days, in a group of {Members}. The first {best} of a Bronze")
            .And.Contain($"and {bestOfMasters} in Master").And.Contain($"below {last}th place"));

        // Tries the places from 1 to the group's size and gives the last that leads to the wanted
        // league. If places 1 to 5 went up, it would give 5. It throws when no place does, so a
        // league without a way up fails the test too.
        static int LastWho(int goes, int from) => Enumerable.Range(1, Members).Last(place => RankUserData.NextLeague(from, place) == goes);
    }
}
