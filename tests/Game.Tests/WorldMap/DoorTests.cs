namespace Lampway.Tests;

public class DoorTests : CalendarTest
{
    /// <summary>Of the world outside only the players' chat has an address.</summary>
    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.QUEST), "<screen />"),
        ("data/links.xml", """<OutsideLinks chat="https://lampway.example" />"""));

    [SetUp]
    public void BeginAfterTheGuide()
    {
        SyncClock();
        for (var lesson = AnyTutorialConstants.GROUP_0; lesson <= AnyTutorialConstants.GROUP_4; lesson++)
            User.TutorialData.AddFullGroupTutorialFollowId(lesson);
        User.Daily.Rollup.SetFirstOpened(true);   // nothing opens by itself
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
    }

    void ComeHome(int won)
    {
        WinMaps(won);
        Scenes.GoHome();
        Settle();
        Player.Step(2);
        Scenes.CloseAllPopUp();   // an offer may have opened
        Settle();
    }

    static string Doors(bool open)
    {
        List<Door> doors = [];
        Scenes.GetRoot(SceneNameConstants.WORLD_MAP)!.GetAll(doors);
        return string.Join(' ', doors.Where(door => door.IsOpen == open && door.Node.Name != "more").Select(door => door.Node.Name));
    }

    [TestCase(0, "heroes encyclopedia settings", "upgrades")]
    [TestCase(1, "heroes upgrades encyclopedia gift settings", "shop")]
    [TestCase(4, "heroes upgrades quests shop encyclopedia gift crystalMine settings", "tournament")]
    [TestCase(20, "heroes upgrades quests shop encyclopedia gift crystalMine videos topazMine tournament events community settings", "")]
    public void The_player_sees_what_he_can_use_and_what_opens_next(int won, string open, string next)
    {
        ComeHome(won);
        Look();

        Assert.That((Doors(open: true), Doors(open: false)), Is.EqualTo((open, next)));
    }

    [Test]
    public void A_door_that_is_shut_says_what_opens_it()
    {
        ComeHome(won: 0);
        Press("upgrades");

        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo("Win map 1 to open this: Upgrades"));
    }

    [Test]
    public void A_victorys_new_doors_spring_up_once()
    {
        ComeHome(won: 0);
        WinMaps(1);
        Map.UpdateBadge();
        Assert.That((SpringsUp("upgrades"), SpringsUp("heroes")), Is.EqualTo((true, false)));

        Player.Step(2);
        Map.UpdateBadge();
        Assert.That(SpringsUp("upgrades"), Is.False);

        bool SpringsUp(string door) => Player.Find<Door>(door).Node.Scale == Vector2.Zero;
    }

    /// <summary>Nothing springs up for those, but the next victory's door does.</summary>
    [Test]
    public void Who_has_come_far_elsewhere_knows_the_doors_up_to_there()
    {
        ComeHome(won: 0);
        WinMaps(7);
        Map.UpdateBadge();
        WinMaps(8);
        Map.UpdateBadge();

        List<Door> doors = [];
        Scenes.GetRoot(SceneNameConstants.WORLD_MAP)!.GetAll(doors);
        Assert.That(doors.Where(door => door.Node.Scale == Vector2.Zero).Select(door => door.opensAfter), Is.EqualTo([8]));
    }

    [Test]
    public void A_dot_calls_to_what_waits()
    {
        ComeHome(won: 20);
        Assert.That(Waits("tournament"), "he has never been there");
        (TournamentService.Instance.Data.SeasonEndTime, TournamentService.Instance.Data.CanReceive) = (TimeManager.NowInSeconds + Day, false);
        Map.UpdateBadge();
        Assert.That(Waits("tournament"), Is.False);

        User.DailyQuestUserData.QuestMap[0].SetComplete(int.MaxValue);
        Map.UpdateBadge();
        Assert.That(Waits("quests"));
    }

    [Test]
    public void Three_doors_at_most_call_the_player_and_none_where_he_has_just_been()
    {
        ComeHome(won: 20);
        User.CrystalMine.CollectCrystal();
        Map.UpdateBadge();
        Array.ForEach([BadgeType.Quest, BadgeType.HeroRoom, BadgeType.Upgrade, BadgeType.TournamentReward, BadgeType.Shop], Post);
        Assert.That(Calls(), Is.EqualTo("quests shop gift"));

        Press("quests");
        Scenes.Close();
        Settle();
        Assert.That((Calls(), Waits("quests")), Is.EqualTo(("heroes shop gift", true)));

        Map.OnSet(new RewardGamePlayData());
        Assert.That(Calls(), Is.EqualTo("quests shop gift"), "He comes from a battle");

        User.OfflineEventData.BattlePassEventData.wave = 30;
        StartGameData.ChooseMode(GameMode.TOURNAMENT);
        Post(BadgeType.Event);
        Map.OnSet(PopupCallbackType.Quit);
        Assert.That(Calls(), Is.EqualTo("quests gift events"), "He comes from the tournament, whose pass waits");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_new_days_ticket_puts_a_dot_on_the_topaz_mine(bool looksOn)
    {
        ComeHome(won: 20);
        User.EnergyUserData.AddEnergy(EnergyType.DAILY_DUNGEON_TOPAZ, -1);
        Map.UpdateBadge();
        Assert.That(Waits("topazMine"), Is.False);

        if (!looksOn)
            Scenes.AddScreen(SceneNameConstants.QUEST);
        Settle();
        Sleep(Day);
        if (!looksOn)
            Scenes.Close();
        Player.Step(2);
        Assert.That(Waits("topazMine"));
    }

    [Test]
    public void A_mine_that_fills_while_the_player_looks_on_gets_a_dot()
    {
        ComeHome(won: 20);
        User.CrystalMine.CollectCrystal();
        Player.Step(2);
        Assert.That(Waits("crystalMine"), Is.False);

        Press("crystalMine");
        Press("CrystalMinePopUp/close");
        Array.ForEach([BadgeType.Quest, BadgeType.HeroRoom, BadgeType.Upgrade, BadgeType.Shop], Post);
        Sleep(User.CrystalMine.GetSecondsToFullMineStorage() + 1);
        Player.Step(2);
        Assert.That(Calls(), Does.Contain("crystalMine"), "though he has just been there, and others call as well");
    }

    [Test]
    public void A_gift_that_was_left_lying_goes_on_calling()
    {
        ComeHome(won: 1);
        Press("gift");
        Press("RollupScene/close");
        Assert.That(Calls(), Does.Contain("gift"));
    }

    [Test]
    public void A_new_level_of_the_mine_that_is_ready_gets_a_dot()
    {
        ComeHome(won: 20);
        User.CrystalMine.CollectCrystal();
        User.CrystalMine.Upgrade(User.CrystalMine.NextLevel!);
        Player.Step(2);
        Assert.That(Waits("crystalMine"), Is.False);

        Sleep(User.CrystalMine.GetRemainingUpgradeTime() + 1);
        Player.Step(2);
        Assert.That((Waits("crystalMine"), User.CrystalMine.IsMineStorageFull()), Is.EqualTo((true, false)));
    }

    [Test]
    public void The_stars_of_a_harder_difficulty_are_counted_from_the_first_on()
    {
        ComeHome(won: 20);
        Assert.That(Player.Sees("nightmare"), Is.False);

        User.InfoData.GetMap(1)!.Star = 4;
        Map.UpdateBadge();
        Player.Step(1);
        Assert.That((Player.Sees("nightmare"), Player.Sees("hell")), Is.EqualTo((true, false)));
    }

    [Test]
    public void Money_lies_in_the_purse_once_the_player_has_been_told_what_it_is_for_one_kind_at_a_time()
    {
        ComeHome(won: 0);
        Assert.That((Player.Sees("gems"), Player.Sees("crystals")), Is.EqualTo((false, false)));

        RewardUtils.AddData(new List<BaseItem> { new(0, 5, ItemType.Topaz), new(0, 5, ItemType.Ruby) }, isSaveData: true, source: "test");
        Press("heroes");
        Player.Step(5);
        Assert.That(Player.Sees("money/caption"), Is.False, "It would lie over the tabs");

        Press("close");
        Player.StepUntil(() => Player.Sees("money/caption"), atMost: 5);
        Player.Step(1);
        Assert.That((Player.Find<NewsPlate>("money").caption.text, Player.Sees("gems"), Player.Sees("crystals")), Is.EqualTo(("Gems", true, false)));

        Player.Step(20);
        Assert.That(Player.Sees("money/caption"), Is.False);
        Player.StepUntil(() => Player.Sees("crystals"), atMost: 40);
    }

    [Test]
    public void An_offers_time_begins_when_the_player_can_open_it()
    {
        ComeHome(won: 5);
        Assert.That((Player.Sees("starterPack"), User.ShopData.timeEndStarterPack > Now), Is.EqualTo((true, true)));

        Sleep(User.ShopData.timeEndStarterPack - Now);
        Map.UpdateBadge();
        Assert.That(Player.Sees("starterPack"), Is.False);
    }

    [TestCase("", false)]
    [TestCase("https://page.example", true)]
    public void A_door_out_of_the_game_and_its_dot_need_an_address(string page, bool isThere)
    {
        Links.page = page;
        User.SocialData.facebook.like = 1;
        ComeHome(won: 20);
        Assert.That(Player.Sees("more"), Is.EqualTo(isThere));
        if (!isThere)
            return;

        Assert.That(Waits("more"));
        Press("more");
        Press("friends");
        Press("ok");
        Press($"{SceneNameConstants.FACEBOOK}/close");
        Assert.That(Waits("more"), Is.False, "It has been paid");
    }

    [Test]
    public void The_other_doors_fold_away_with_any_press_or_scroll_and_still_open()
    {
        Links.page = "https://page.example";
        ComeHome(won: 20);
        Press("more");
        Player.Screen.Tap("others/panel");   // between its doors
        Player.Step(.1f);
        Assert.That((Player.Sees("friends"), Player.Sees("more")), Is.EqualTo((false, true)));

        Press("more");
        World.Input.TurnWheel(1);
        Player.Step(.1f);
        Assert.That(Player.Sees("friends"), Is.False);

        Press("more");
        Press("friends");
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.FACEBOOK));
    }

    [Test]
    public void An_only_door_among_the_others_stands_there_itself()
    {
        Links.page = "https://page.example";
        ComeHome(won: 8);
        var place = Player.Find<Door>("community").Node.WorldPosition;
        Assert.That(Player.Sees("more"), Is.False);

        WinMaps(9);
        Map.UpdateBadge();
        Assert.That((Player.Sees("community"), Player.Find<Door>("more").Node.WorldPosition), Is.EqualTo((false, place)));

        Press("more");
        Assert.That(Player.Find<Door>("community").Node.WorldPosition.X, Is.LessThan(Player.Find<Door>("friends").Node.WorldPosition.X));
    }

    static OutsideLinks Links => World.Current.Content.Load<OutsideLinks>("links")!;

    static WorldMapScene Map => (WorldMapScene)Scenes.GetController(SceneNameConstants.WORLD_MAP)!;

    static void Post(BadgeType type) => NotificationCenter.DefaultCenter.PostNotificationBadge(type, 1);

    bool Waits(string door) => Player.Find<Door>(door).badge.Count > 0;

    static string Calls()
    {
        List<Door> doors = [];
        Scenes.GetRoot(SceneNameConstants.WORLD_MAP)!.GetAll(doors);
        return string.Join(' ', doors.Where(door => door.badge.IsShown).Select(door => door.Node.Name));
    }
}
