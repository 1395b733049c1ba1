namespace Lampway.Tests;

public class CheatManagerTests : GameTest
{
    static BaseUser User => BaseUser.Instance;
    static TournamentService Tournament => TournamentService.Instance;
    static int Tickets => User.EnergyUserData.GetEnergy(EnergyType.DAILY_DUNGEON_TOPAZ);

    /// <summary>Opens the cheats from the world map, as a tester does.</summary>
    void Open()
    {
        LockScene.BeginTestRun();
        StartServices();
        Scenes.GoHome();
        Settle();
        Player.Step(1);
        Press("cheats");
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.CheatManagerScene));
    }

    void Enter(string field, string text)
    {
        Player.Screen.Tap(field);
        Player.Type(text);
        Player.Press(Key.Enter);
    }

    [Test]
    public void Players_find_no_way_to_it()
    {
        StartServices();
        Scenes.GoHome();
        Settle();
        Assert.That(Player.Sees("cheats"), Is.False);
    }

    [TestCase("", "Map Id Empty!")]
    [TestCase("ten", "There is no tournament map \"ten\".")]
    [TestCase("7", "There is no tournament map \"7\".")]
    public void A_map_that_is_no_tournaments_is_refused(string typed, string notice)
    {
        Open();
        Enter("CheatManager/map", typed);
        Press("btnPlayTournament");
        Assert.That((Scenes.GetCurrentScreen(), Player.Find<NotifyPopupScene>().lbText.text), Is.EqualTo((SceneNameConstants.NOTIFY_POPUP, notice)));
    }

    [Test]
    public void A_tournament_battle_is_played_to_its_end_by_rules_of_its_own_and_counts_nowhere()
    {
        const int Boss = 8;
        Open();
        var usual = Tournament.Config.score.Of(Boss);
        User.SettingData.SetSlotHeroId(GameMode.CAMPAIGN, SlotType.SLOT1, (int)HeroType.Lucius);
        Enter("CheatManager/map", "10");
        Press("btnPlayTournament");
        Player.StepUntil(() => GameController.IsReady, atMost: 15);

        Assert.That((StartGameData.selectedMode, StartGameData.selectedDifficulty, InventoryButton.Instance.NumberItem), Is.EqualTo((GameMode.TOURNAMENT, DifficultyType.NIGHTMARE, 3)));
        Assert.That(GameController.Instance.Heroes.Select(hero => hero.id), Is.EqualTo([(int)HeroType.Lucius]));

        var enemy = GameController.Instance.waveController.Send(new(time: 0, Boss, gate: 0))!;
        enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.AOE, null, enemy);
        GameController.Instance.CallWave(Vector3.Zero);
        GameController.Instance.UpdateUI(isVictory: false);
        Player.StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT), atMost: 15);
        Settle();
        Assert.That(usual, Is.GreaterThan(1), "what a boss scores in a real tournament");
        Assert.That(GameController.Instance.tournamentModeController!.Score, Is.EqualTo(1));
        Assert.That((Tournament.Data.bestScore, World.Settings.Get(PlayerPrefsConstants.TOURNAMENT_RESULTS, "")), Is.EqualTo((0, "")));
        Look();

        Do(() => Scenes.GoHome());
        Assert.That((Tournament.IsTest, Tournament.Config.score.Of(Boss)), Is.EqualTo((false, usual)));
    }

    [Test]
    public void Who_has_no_ticket_left_gets_todays_again()
    {
        Open();
        var first = Tickets;
        User.EnergyUserData.AddEnergy(EnergyType.DAILY_DUNGEON_TOPAZ, -first);
        Press("btnAddDungeonTicket");
        Assert.That(first, Is.Positive, "tickets at the start");
        Assert.That(Tickets, Is.EqualTo(first));
    }

    [Test]
    public void The_topaz_mine_begins_anew()
    {
        Open();
        User.Daily.DailyDungeon.TopazMineDifficultyUnlocked = 2;
        Press("btnResetAllDailyDungeon");
        Player.Step(3);
        Restart();
        StartServices();
        Assert.That(User.Daily.DailyDungeon.TopazMineDifficultyUnlocked, Is.Zero);
    }

    [TestCase("openUP31zefa2415", 3)]
    [TestCase("RELEASEDEEPQOR3141", 9)]
    [TestCase("anything", 0)]
    public void A_test_code_opens_the_maps_and_the_world_map_shows_it(string code, int stars)
    {
        Open();
        Enter("CheatManager/giftCode", code);
        Press("redeem");
        Assert.That(User.InfoData.GetMap(1)!.Star, Is.EqualTo(stars));
        Assert.That(User.InfoData.GetMap(20)!.Star, Is.EqualTo(stars));
        Assert.That((Scenes.GetCurrentScreen(), Scenes.IsSceneActive(SceneNameConstants.CheatManagerScene)), Is.EqualTo((SceneNameConstants.REWARD_GIFT_POPUP, false)));
        Look();

        Scenes.Close();
        Settle();
        Assert.That(Player.Find<WorldMapScene>().listBtnMap[5].stand.Active, Is.EqualTo(stars > 0));
    }

    [TestCase("morgenflip")]
    [TestCase("wipesavedataqor2718")]
    public void Others_allow_backups_again(string code)
    {
        Open();
        User.Daily.BackupRestore.SetNumberBackUp(3);
        Enter("CheatManager/giftCode", code);
        Press("redeem");
        Assert.That(User.Daily.BackupRestore.number_backup, Is.Zero);
        Look();
    }

    [Test]
    public void The_Treasure_Months_button_comes_for_testers_and_goes_again()
    {
        Open();
        var shown = new[] { 1, 2, 3 }.Select(_ =>
        {
            Press("treasureDoor");
            return Player.Find<DoorShelf>().treasure.Node.Active;
        }).ToList();
        Assert.That(shown, Is.EqualTo([true, true, false]));
    }

    [Test]
    public void Without_a_test_build_no_test_code_works()
    {
        Open();
        LockScene.Instance.IsTest = false;
        Player.Find<GiftCodeCheatContainer>().TestGiftCode("releasedeepqor3141");
        Assert.That(User.InfoData.GetMap(1)!.Star, Is.Zero);
    }
}
