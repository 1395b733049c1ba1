/*
 * Drives the pause, the questions it asks and the result of a battle through the widgets a player
 * would tap. The tests start a battle with Begin, and whatever has to be in place beforehand, such
 * as the links file, is set before that call. The tests of the result then go through End, which
 * forces a victory or a defeat and waits for the reward popup. So lives and gems that should count
 * are set between Begin and End. What is checked afterwards is mostly the front scene, the scale
 * of the world's clock, the energy paid and the widgets in sight.
 */
namespace Lampway.Tests;

/// <summary>Tests the pause and the result of a battle with the player's own taps.</summary>
public class BattlePopupTests : BattleTest
{
    static BaseUser User => BaseUser.Instance;

    [Test]
    public void A_pause_holds_the_battle_through_a_question_and_gives_its_speed_back()
    {
        Begin();
        var enemy = Spawn(0);
        Player.Screen.Tap("speed");
        Player.Screen.Tap("pause");
        Player.Screen.Tap("quit");
        // The place is taken while the question is open, so an enemy that moved during any of the
        // three taps below would be noticed.
        var place = enemy.Position;
        Player.Screen.Tap("no");
        Player.Screen.Tap("lowQuality");
        Player.Screen.Tap("music");
        Assert.That(enemy.Position, Is.EqualTo(place));
        Assert.That(User.SettingData.qualityLevel, Is.Zero);
        Assert.That(Host.RenderScale, Is.LessThan(1));
        Assert.That(SoundManager.Instance.bgm.muted);

        Player.Screen.Tap("resume");
        Player.Step(1);
        // The speed was raised to 2 before the pause. Coming back at 1 would mean that the pause
        // forgot it.
        Assert.That((World.Clock.Scale, Scenes.GetCurrentScreen()), Is.EqualTo((2, SceneNameConstants.GAME_PLAY)));
    }

    [TestCase("no", true)]
    [TestCase("yes", false)]
    public void The_pause_is_out_of_sight_under_a_question_and_comes_back_only_to_stay(string answer, bool comesBack)
    {
        Begin();
        Press("pause");
        Press("quit");
        Assert.That(Player.Sees("no"));
        Assert.That(Player.Sees("resume"), Is.False);

        Player.Screen.Tap(answer);
        // The button is looked for after every one of 60 ticks and the finds are added up, because
        // a pause that flashed up for a single frame on the way out would be missed by one check
        // at the end.
        var isSeen = false;
        for (var frame = 0; frame < 60; frame++)
        {
            Tick();
            isSeen |= Player.Sees("resume");
        }
        Assert.That(isSeen, Is.EqualTo(comesBack));
    }

    [TestCase(GameMode.CAMPAIGN, 1), TestCase(GameMode.HERO_TRIAL, 0), TestCase(GameMode.DAILY_DUNGEON_TOPAZ, 0), TestCase(GameMode.TOURNAMENT, 0)]
    public void Whoever_leaves_is_asked_each_time_and_by_any_answer_his_progress_is_saved(GameMode mode, int map)
    {
        Begin(new Battleground(mode, map), HeroType.Lucius);
        // These records are the measure of "saved": their keys are deleted before each question
        // and must hold something again after the answer.
        IData[] records = [User.AnalyticData, User.GuideData, User.InfoData, (IData)QuestManager.Instance.GetQuest(QuestType.Daily).Record];
        Press("pause");
        // The restart is asked for twice, so a question that is put only the first time, or
        // progress that is saved only once, fails in the third round.
        foreach (var (button, question) in new[] { ("restart", LocalizeKey.POPUP_REQUIRE_REPLAY), ("quit", LocalizeKey.POPUP_REQUIRE_EXIT), ("restart", LocalizeKey.POPUP_REQUIRE_REPLAY) })
        {
            Player.Step(1);
            // Without the deletion an older save would pass for a new one. It comes after the
            // step, so that a save still under way from the round before can't fill the keys
            // again.
            Array.ForEach(records, record => World.Settings.Delete(record.Key));
            Press(button);
            Assert.That(Player.Find<RequirePopupScene>().lbContent.text, Is.EqualTo(LocalizeUtils.GetText(question)));

            Press("no");
            Player.Step(1);
            // A record that nobody wrote reads as the default and stays in the list, so a failure
            // shows which one is missing.
            Assert.That(records.Where(record => World.Settings.Get(record.Key, "") == ""), Is.Empty);
        }
        Assert.That((Front, World.Clock.Scale), Is.EqualTo((SceneNameConstants.PAUSE_POPUP, 0)));
    }

    [Test]
    public void Whoever_can_not_pay_for_a_restart_fights_on()
    {
        Begin();
        Press("speed");
        // Adding the negative of what is there leaves exactly zero, whatever the player began
        // with.
        User.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, -Energy);
        // Kept to compare by reference: a restart would put another controller in its place.
        var battle = Controller;
        Array.ForEach(["pause", "restart", "yes"], Press);
        Assert.That(Front, Is.EqualTo(SceneNameConstants.NOTIFY_POPUP));

        // Nothing is pressed here. The five seconds have to be enough for the notice to go and for
        // the battle to run on at the doubled speed from before the pause.
        Player.Step(5);
        Assert.That(Controller, Is.SameAs(battle));
        Assert.That((Front, World.Clock.Scale), Is.EqualTo((SceneNameConstants.GAME_PLAY, 2f)));
    }

    [Test]
    public void Whoever_pauses_may_rate_the_game_once_if_there_is_a_store([Values] bool hasStore)
    {
        // An empty prefix stands for a game without a store. The file is replaced before the
        // battle begins, so the pause already finds it.
        UseFiles(("data/links.xml", $"<OutsideLinks storePrefix='{(hasStore ? "https://store.example/" : "")}' />"));
        Begin();
        Press("pause");
        Assert.That(Player.Sees("ratingButton"), Is.EqualTo(hasStore));
        if (!hasStore)
            return;

        Press("ratingButton");
        Press("yes");
        // After the rating the player is back in the pause: the button is gone, and the clock
        // still stands at 0.
        Assert.That((Front, Player.Sees("ratingButton"), World.Clock.Scale), Is.EqualTo((SceneNameConstants.PAUSE_POPUP, false, 0)));
        // Has.One demands exactly one such request, so opening the store twice would fail as well.
        Assert.That(Host.Requests, Has.One.StartsWith("OpenAddress https://store.example/"));
    }

    [Test]
    public void A_short_message_goes_by_itself_and_holds_nothing()
    {
        Begin();
        PopUpUtils.ShowNotifyPopup("The lamp is lit.");
        Player.Step(1);
        // The clock is still at 1 while the message is up, unlike under the pause. Two more
        // seconds, three in all, are enough for it to vanish.
        Assert.That((Player.Sees(SceneNameConstants.NOTIFY_POPUP), World.Clock.Scale), Is.EqualTo((true, 1f)));

        Player.Step(2);
        Assert.That(Player.Sees(SceneNameConstants.NOTIFY_POPUP), Is.False);
    }

    /// <summary>
    /// The last argument multiplies the price: a restart costs one Price, and quitting costs 0.
    /// </summary>
    [TestCase("restart", SceneNameConstants.GAME_PLAY, 1)]
    [TestCase("quit", SceneNameConstants.WORLD_MAP, 0)]
    public void The_pause_leads_out_of_the_battle_once_and_at_normal_speed(string button, string screen, int paid)
    {
        Begin();
        // Both are read before leaving. After a restart, Controller would give the new battle, and
        // the energy would already be reduced.
        var battle = Controller;
        var energy = Energy;
        // The speed is raised first, so that the scale of 1 at the end proves a reset and not just
        // an untouched clock.
        Player.Screen.Tap("speed");
        Player.Screen.Tap("pause");
        Player.Screen.Tap(button);
        Player.Screen.Tap("yes");
        Player.Step(5);

        Assert.That(battle.Exists(), Is.False);
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(screen));
        Assert.That(World.Clock.Scale, Is.EqualTo(1));
        Assert.That(energy - Energy, Is.EqualTo(paid * Price));
    }

    [TestCase("restart")]
    [TestCase("quit")]
    public void The_game_can_end_while_the_pause_closes(string button)
    {
        Begin();
        Array.ForEach(["pause", button], Press);
        Player.Screen.Tap("yes");
        // Stepping stops at the first moment the battle is in front again, so the world ends while
        // the choice is still being carried out. There is no assertion: the test fails if the
        // scene doesn't come within the limit or if ending the world throws.
        Player.StepUntil(() => Front == SceneNameConstants.GAME_PLAY, atMost: 2);
        EndWorld();
    }

    /// <summary>
    /// All 20 lives give three stars and 8 give two, while a defeat gives none.
    /// </summary>
    [TestCase(true, 20, 3), TestCase(true, 8, 2), TestCase(false, 0, 0)]
    public void The_result_shows_the_stars_and_freezes_the_field_and_the_back_key_does_not_close_it(bool isVictory, int lives, int stars)
    {
        Begin();
        Battle.CurrentHealth = lives;
        End(isVictory);
        // The key is pressed once the popup has settled. The three seconds after it give a wrongly
        // closed popup time to disappear before the checks.
        Player.Press(Key.Escape);
        Player.Step(3);

        Assert.That(Player.Find<RewardPopupScene>().stars.chimes.listStart.Count(star => star.ActiveInTree), Is.EqualTo(stars));
        // Exactly one way out is offered: "continue" after a victory, "quit" after a defeat.
        Assert.That(Player.Sees("continue"), Is.EqualTo(isVictory));
        Assert.That(Player.Sees("quit"), Is.Not.EqualTo(isVictory));
        Assert.That(World.Clock.Scale, Is.Zero);
        Assert.That(Player.Sees("broken"), Is.EqualTo(isVictory && stars < 3), "The result should say why a star is missing, but only after a victory");
        Look();
    }

    /// <summary>
    /// The expected text joins the names of the active decorations in the fixed order of the array
    /// at the end. 20 lives are flawless, whereas 19 still earn three stars but not that title. Map
    /// 15 adds the boss.
    /// </summary>
    [TestCase(1, 20, true, ExpectedResult = "threeStars flawless firstVictory")]
    [TestCase(1, 8, false, ExpectedResult = "")]
    [TestCase(15, 19, true, ExpectedResult = "threeStars firstVictory boss")]
    [TestCase(1, 19, false, DifficultyType.HELL, ExpectedResult = "threeStars")]
    public string A_victory_is_celebrated_as_what_it_was(int map, int lives, bool isFirst, DifficultyType difficulty = DifficultyType.NORMAL)
    {
        Begin(new Battleground(GameMode.CAMPAIGN, map), difficulty, HeroType.Lucius, HeroType.Daena);
        // Stars are stored as one number with three for each difficulty. With a difficulty of
        // value 2, a first victory starts from 2 * 3 = 6, and a repeated one from 7, which means
        // that one star of this difficulty is already held.
        User.InfoData.GetMap(map)!.Star = (int)difficulty * 3 + (isFirst ? 0 : 1);
        Battle.CurrentHealth = lives;
        End(isVictory: true);
        Player.Step(3);

        var party = Player.Find<Celebration>();
        // Two heroes were brought along, so two figures have to be shown.
        Assert.That(party.hero.Count(hero => hero.Node.ActiveInTree), Is.EqualTo(2));
        return string.Join(' ', new[] { party.threeStars, party.flawless, party.firstVictory, party.boss.Node }.Where(it => it.Active).Select(it => it.Name));
    }

    [TestCase(GameMode.CAMPAIGN, 2, "The Mill Pond"), TestCase(GameMode.DAILY_DUNGEON_TOPAZ, 2, "The Vein"), TestCase(GameMode.CHRISTMAS, 0, "Midwinter"), TestCase(GameMode.HERO_TRIAL, 10, "Broken Aqueduct")]
    public void The_result_names_the_battleground_of_any_mode(GameMode mode, int map, string name)
    {
        Begin(new Battleground(mode, map), HeroType.Lucius);
        End(isVictory: false);

        Assert.That(Player.Find<RewardPopupScene>().mapName.text, Is.EqualTo(name));
    }

    [TestCase(0, 0, false)]
    [TestCase(3, 0, true)]
    [TestCase(3, 1, false)]
    public void The_result_counts_the_quests_to_claim_at_home_but_not_in_the_prologue(int map, int midnights, bool isTold)
    {
        // The time is set up before the battle, because the quests and the passing of days below
        // depend on it.
        TimeManager.Setup(TimeManager.Now, isSyncSuccess: true);
        Begin(map, HeroType.Lucius);
        QuestManager.Instance.CalculateQuests();
        // The sleep has to come after the quests are calculated. With one midnight they then
        // belong to the day before, and the result must not mention them.
        Host.Sleep(TimeSpan.FromDays(midnights));
        End(isVictory: true);

        Assert.That(Player.Sees("quests"), Is.EqualTo(isTold));
    }

    [Test]
    public void The_hero_who_dealt_most_is_named_with_his_share()
    {
        Begin(map: 1, HeroType.Lucius, HeroType.Daena);
        // Zip pairs Lucius with 1 damage and Daena with 3, so her share is 3 of 4, or 75%. Every
        // blow gets an enemy of its own.
        foreach (var (hero, damage) in Controller.Heroes.Zip([1, 3]))
        {
            var enemy = Spawn(0);
            enemy.EventGetAttacked(damage, DamageType.DIRECT, AttackType.AOE, hero, enemy);
        }
        End(isVictory: true);

        var mvp = Player.Find<MostValuableHero>();
        Assert.That((mvp.mvpName!.text, mvp.textDamage!.text), Is.EqualTo((LocalizeUtils.GetHeroName((int)HeroType.Daena), "3(75%)")));
    }

    [Test]
    public void Of_two_choices_in_one_frame_only_the_first_counts([Values("continue", "replay")] string first)
    {
        Begin();
        End(isVictory: true);
        var energy = Energy;
        // The button is looked up before the first click, so that both clicks follow each other
        // without a frame between them. If the first is "replay" too, the same button is clicked
        // twice and must be paid for once.
        var replay = Player.Find<Button>("replay");

        Player.Find<Button>(first).Click();
        replay.Click();
        Player.Step(5);

        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(first == "replay" ? SceneNameConstants.GAME_PLAY : SceneNameConstants.WORLD_MAP));
        Assert.That(energy - Energy, Is.EqualTo(first == "replay" ? Price : 0));
        Assert.That(World.Clock.Scale, Is.EqualTo(1));
    }

    [Test]
    public void Whoever_is_refused_another_battle_can_still_go_on()
    {
        Begin();
        End(isVictory: true);
        // The energy is emptied only when the result is there, so it is the replay that gets
        // refused.
        User.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, -Energy);
        Press("replay");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.NOTIFY_POPUP));

        Press("continue");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void A_video_multiplies_a_first_victory_once_and_only_if_it_is_watched_to_its_end()
    {
        Begin();
        End(isVictory: true);
        // Read after the result is up, so the difference below holds what the video adds and
        // nothing from before.
        var gems = User.MoneyData.Ruby;

        // The first video is closed early, and the gems must stay the same even five seconds
        // later. The offer has to survive this, because it is tapped again below.
        Player.Screen.Tap("bonus");
        Player.Screen.Tap("close");
        Player.Screen.Tap(100, 100);
        Player.Step(5);
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));

        Player.Screen.Tap("bonus");
        Videos.Watch(Player);
        Player.Screen.Tap("ok");
        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(Controller.Result!.Gem * BaseData.Instance.GamePlayData.numberMultiplierReward[0]));
        Assert.That(Player.Sees("bonus"), Is.False);
        // One and not two: the video that was broken off isn't counted.
        Assert.That(User.AdsData.GetNumberAdsShowed(AdsPlacementType.END_GAME), Is.EqualTo(1));
    }

    [Test]
    public void On_a_map_not_yet_won_the_video_pays_more_whatever_the_outcome_and_says_how_much([Values] bool isVictory, [Values(0, 1)] int starsBefore)
    {
        Begin();
        User.InfoData.GetMap(StartGameData.selectedMapId)!.Star = starsBefore;
        // Gems are put in before the end, so that a defeat has something to multiply as well.
        Battle.gem = 7;
        End(isVictory);

        var bonus = Player.Find<VideoBonus>();
        // The first multiplier counts only while the map has no star. With one star the factor is
        // 1, so the plain amount is offered.
        var times = starsBefore == 0 ? BaseData.Instance.GamePlayData.numberMultiplierReward[0] : 1;
        Assert.That(bonus.amount.text, Is.EqualTo($"+{Controller.Result!.Gem * times}"));
        // With a factor of 1 the label still has to read "X1", but it must be hidden.
        Assert.That((bonus.textMultiplierReward.text, Player.Sees("textMultiplierReward")), Is.EqualTo(($"X{times}", times > 1)));
        Assert.That(Player.Sees("lbGem"), Is.EqualTo(isVictory), "The reward should be shown after a victory, and never after a defeat");
    }

    [TestCase(true, SceneNameConstants.RATING_SCENE)]
    [TestCase(false, SceneNameConstants.REWARD_POPUP)]
    public void After_a_milestone_the_player_is_asked_over_the_result_to_rate_the_game(bool isVictory, string front)
    {
        UseFiles(("data/links.xml", "<OutsideLinks storePrefix='https://store.example/' />"));
        Begin(map: 10);
        End(isVictory);
        // The question comes up over the result by itself, so the test only waits. After a defeat
        // the same wait must leave the result in front.
        Player.Step(8);

        Assert.That(Front, Is.EqualTo(front));
    }

    [TestCase(true, "continue")]
    [TestCase(false, "quit")]
    public void The_choices_keep_their_places_when_the_video_has_been_watched(bool isVictory, string leave)
    {
        Begin();
        Battle.gem = 7;
        End(isVictory);
        var places = Places();

        Player.Screen.Tap("bonus");
        Videos.Watch(Player);
        Player.Screen.Tap("ok");
        Player.Step(1);
        Assert.That(Player.Sees("bonus"), Is.False);
        Assert.That(Places(), Is.EqualTo(places));

        // Anonymous objects are compared member by member, so two calls are equal only if both
        // buttons stand at exactly the same positions.
        object Places() => new { Replay = Player.Find<Button>("replay").Node.WorldPosition, Leave = Player.Find<Button>(leave).Node.WorldPosition };
    }

    [TestCase(true)]
    [TestCase(false)]
    public void In_the_mine_a_video_doubles_only_what_was_won(bool isVictory)
    {
        Begin(new Battleground(GameMode.DAILY_DUNGEON_TOPAZ, MapId: 0), HeroType.Lucius);
        End(isVictory);

        Assert.That(Player.Sees("bonus"), Is.EqualTo(isVictory));
    }

    /// <summary>
    /// The value returned is whether the replay button can be pressed; it isn't pressed here. In
    /// the mine it stays open after a victory, as a lack of energy is told by a notice.
    /// </summary>
    [TestCase(GameMode.HERO_TRIAL, true, ExpectedResult = false)]
    [TestCase(GameMode.HERO_TRIAL, false, ExpectedResult = true)]
    [TestCase(GameMode.DAILY_DUNGEON_TOPAZ, true, ExpectedResult = true, Description = "without energy a notice says so")]
    public bool Only_a_trial_that_is_won_isnt_offered_again(GameMode mode, bool isVictory)
    {
        Begin(new Battleground(mode, MapId: 0), HeroType.Lucius);
        End(isVictory);

        return Player.Find<Button>("replay").interactable;
    }

    [Test]
    public void A_result_is_reported_with_the_difficulty_that_was_played([Values] bool isVictory,
        [Values(DifficultyType.NORMAL, DifficultyType.NIGHTMARE, DifficultyType.HELL)] DifficultyType difficulty)
    {
        Begin(new Battleground(GameMode.CAMPAIGN, MapId: 1), difficulty);
        End(isVictory);

        // The log is searched as plain text, so the order and spelling of the parameters count
        // too. A lost battle on HELL must contain "event_lose_level" with the level "-1" and the
        // difficulty "hell" in small letters.
        Assert.That(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile), Does.Contain($"""
            "event":"event_{(isVictory ? "win" : "lose")}_level","parameters":[["level","{(isVictory ? 1 : -1)}"],["difficulty","{difficulty.ToString().ToLowerInvariant()}"]]
            """.Trim()));
    }

    /// <summary>
    /// Ends the battle at once by telling the controller its outcome, without any fighting. It
    /// returns when the reward popup is active and has settled, so callers can look for its widgets
    /// straight away.
    /// </summary>
    void End(bool isVictory)
    {
        Controller.UpdateUI(isVictory);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Settle();
    }
}
