namespace Lampway.Tests;

public class DoorTests : CalendarTest
{
    /// <summary>Of all outside links, only the players' chat has an address.</summary>
    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.QUEST), "<screen />"),
        ("data/links.xml", """<OutsideLinks chat="https://lampway.example" />"""));

    static OutsideLinks Links => World.Current.Content.Load<OutsideLinks>("links")!;

    static WorldMapScene Map => (WorldMapScene)Scenes.GetController(SceneNameConstants.WORLD_MAP)!;

    void ComeHome(int won)
    {
        WinMaps(won);
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        ComeToQuietMap();
        Player.Step(1);
    }

    /// <summary>Returns the names of all buttons whose badge is shown.</summary>
    string Calls()
    {
        List<BadgeUI> badges = [];
        Player.Find<DoorLayer>().Node.GetAll(badges);
        return string.Join(' ', badges.Where(badge => badge.IsShown).Select(badge => badge.Node.GetAbove<Button>()!.Node.Name));
    }

    [TestCase(0, true)]
    [TestCase(4, true)]
    [TestCase(5, false)]
    public void All_doors_are_open_from_the_start_but_the_tournaments(int won, bool isShut)
    {
        ComeHome(won);
        Look();
        Assert.That(Player.Sees("padlock"), Is.EqualTo(isShut));
        if (isShut)
        {
            Press("tournament");
            Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Does.Contain("map 5"));
            Do(Scenes.CloseAllPopUp);
        }

        foreach (var (door, scene) in new[]
        {
            ("heroes", SceneNameConstants.HERO_ROOM), ("quests", SceneNameConstants.QUEST), ("shop", SceneNameConstants.SHOP),
            ("encyclopedia", SceneNameConstants.ENCYCLOPEDIA), ("gift", SceneNameConstants.ROLLUP_POPUP), ("crystalMine", SceneNameConstants.CRYSTAL_MINE),
            ("videos", SceneNameConstants.REWARD_VIDEO), ("topazMine", SceneNameConstants.DailyDungeonScene), ("settings", SceneNameConstants.WORLD_MAP_SETTING),
            ("upgrades", SceneNameConstants.UPGRADE),
        })
        {
            Press(door);
            Assert.That(Front, Is.EqualTo(scene));
            Do(() => Scenes.Close());
        }
    }

    [Test]
    public void Each_dot_follows_what_waits_behind_its_door()
    {
        ComeHome(won: 5);
        Assert.That(Calls().Split(' '), Has.Member("tournament"), "The tournament should call a player who has never been there");

        EventService.Instance.SetData(new());
        User.Daily.Rollup.Claim(0);
        User.EnergyUserData.AddEnergy(EnergyType.DAILY_DUNGEON_TOPAZ, -1);
        User.Daily.Ads.SetNumberRewardVideo(ConfigStatics.REWARD_VIDEO_MAX_VIEW);
        User.ShopData.SetTimeFreeOpenRune(Now + ConfigStatics.RUNE_FREE_OPEN_TIME);
        Map.UpdateBadge();
        Assert.That(Calls(), Is.EqualTo("upgrades quests"));
    }

    [TestCase(true, true, true, ExpectedResult = true)]
    [TestCase(true, true, false, ExpectedResult = false)]
    [TestCase(true, false, true, ExpectedResult = false)]
    [TestCase(false, true, true, ExpectedResult = false)]
    public bool The_heroes_call_only_for_a_skill_point_a_free_rune_and_a_new_tower_together(bool hasPoint, bool hasRune, bool hasTower)
    {
        var hero = User.InfoData.GetHeroItem((int)HeroType.Lucius)!;
        hero.SetLevel(hasPoint ? 9 : 1);
        hero.UpdatePointSkill();
        if (!hasRune)
            User.ShopData.SetTimeFreeOpenRune(Now + ConfigStatics.RUNE_FREE_OPEN_TIME);
        User.InfoData.Maps.ForEach(map => map.Star = hasTower ? 9 : 6);
        User.MoneyData.UpdateStar();
        ComeToQuietMap();
        return Calls().Split(' ').Contains("heroes");
    }

    [Test]
    public void An_offers_time_begins_when_the_player_can_open_it()
    {
        ComeHome(won: 5);
        Assert.That(Player.Sees("starterPack"));
        Assert.That(User.ShopData.timeEndStarterPack, Is.GreaterThan(Now));

        Sleep(User.ShopData.timeEndStarterPack - Now);
        Map.UpdateBadge();
        Assert.That(Player.Sees("starterPack"), Is.False);
    }

    [Test]
    public void The_Treasure_Month_and_the_champions_sale_have_doors_only_while_they_last()
    {
        ComeHome(won: 5);
        Assert.That(Times(), Is.Empty);

        User.Daily.SetCanReceiveInvest(false);
        RewardUtils.AddData([new BaseItem(0, 12, ItemType.Invest), new BaseItem(0, (int)Now + Day, ItemType.TimeEndSalebundleChampion)], isSaveData: true, "test");
        Map.UpdateBadge();
        Player.Step(.1f);
        Assert.That(Times(), Is.EqualTo("treasure 11:59:58 champion 24:00:00"));
        Assert.That(Calls(), Does.Contain("champion"));

        Sleep(Day / 2);
        Player.Step(2);
        Assert.That(Times(), Does.StartWith("treasure 12/30 champion 11:59:"));

        Sleep(Day / 2);
        Player.Step(2);
        Assert.That(Times(), Is.EqualTo("treasure 12/30"));

        string Times()
        {
            List<TimeRemainUI> times = [];
            Player.Find<DoorShelf>().Node.GetAll(times);
            return string.Join(' ', times.Select(time => (time.Node.GetAbove<Button>()!.Node.Name, time.TimeLb!.text))
                .Where(door => door.Name is "treasure" or "champion").Select(door => $"{door.Name} {door.text}"));
        }
    }

    [TestCase("", "community")]
    [TestCase("https://page.example", "community friends")]
    public void A_door_out_of_the_game_and_its_dot_need_an_address(string page, string doors)
    {
        Links.page = page;
        User.SocialData.facebook.like = 1;
        ComeHome(won: 0);
        Assert.That(Calls().Contains("more"), Is.EqualTo(page != ""));

        Press("more");
        Assert.That(string.Join(' ', new[] { "community", "friends" }.Where(Player.Sees)), Is.EqualTo(doors));
        if (page == "")
            return;

        Press("friends");
        Press("ok");
        Press($"{SceneNameConstants.FACEBOOK}/close");
        Assert.That(Calls(), Does.Not.Contain("more"), "The badge should go out once the reward was paid");
    }

    [Test]
    public void The_other_doors_fold_away_with_any_press_or_scroll_and_still_open()
    {
        Links.page = "https://page.example";
        ComeHome(won: 0);
        Press("more");
        Player.Screen.Tap("others/panel");   // a place between its buttons
        Player.Step(.1f);
        Assert.That(Player.Sees("community"), Is.False);
        Assert.That(Player.Sees("more"));

        Press("more");
        World.Input.TurnWheel(1);
        Player.Step(.1f);
        Assert.That(Player.Sees("community"), Is.False);

        Press("more");
        Press("community");
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.COMMUNITY));
    }

    /// <summary>The map has the most buttons if a player has won everything and all feasts are held at once.</summary>
    [Test]
    public void Every_door_and_offer_tells_its_name_on_a_place_of_its_own([Values(1280, 1707)] int width, [Values] bool isFull)
    {
        const float LeastHeight = 42, ShelfHeight = 112;
        ComeHome(won: isFull ? LockScene.Instance.LimitNumberMap - 1 : 0);
        EventService.Instance.SetData(new() { eventConfig = MapOffers.All.OfType<FeastOffer>().Select(offer => offer.feast).Distinct().ToDictionary(feast => (int)feast, _ => new EventOnlineData { isLive = isFull, startTime = Now - Day, endTime = Now + 9 * Day }) });
        Map.UpdateBadge();
        Host.ScreenSize = new(width, 720);

        foreach (var language in AllLanguages)
        {
            User.SettingData.Language = language;
            Player.Step(.1f);
            Look();

            List<Button> doors = [];
            List<Text> texts = [];
            Player.Find<DoorShelf>().Node.GetAll(doors);
            Player.Find<DoorShelf>().Node.GetAll(texts);
            Assert.That(doors, Has.Count.EqualTo(isFull ? 13 + MapOffers.All.Count : 14));
            Assert.That(texts.Count(text => text.Node.Name == "caption" && text.text != ""), Is.EqualTo(doors.Count));

            var places = doors.ConvertAll(door => PlaceOnScreen(door.Node.Get<Box>()!));
            Assert.That(places, Has.All.Matches<Rect>(place => place.Size.Y >= LeastHeight && place.Max.Y <= ShelfHeight));
            foreach (var areas in new[] { places, texts.ConvertAll(text => PlaceOnScreen(text.Node.Get<Box>()!)) })
                Assert.That(areas.SelectMany((one, index) => areas.Skip(index + 1).Where(other => Overlap(one, other))), Is.Empty);
        }

        static bool Overlap(Rect one, Rect other) => one.Within(other).Size is { X: > .1f, Y: > .1f };
    }
}
