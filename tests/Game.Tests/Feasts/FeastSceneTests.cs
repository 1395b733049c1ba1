namespace Lampway.Tests;

/// <summary>Tests the screens of each feast.</summary>
public class FeastSceneTests : CalendarTest
{
    static ImmutableArray<FeastKind> Feasts => FeastKind.All;

    static int OpenShelves => World.Current.First<FeastExchangeScene>()!.floors.Content.Children.Count(shelf => !shelf.Get<FeastFloorUI>()!.lockGo.Active);

    static int GemsPaidBy(IReadOnlyList<GiftItem> gifts) => gifts.Where(gift => gift.ItemType == ItemType.Ruby).Sum(gift => gift.Quantity);

    [TestCaseSource(nameof(Feasts))]
    public void A_trade_costs_its_price_once_and_opens_the_next_shelf(FeastKind feast)
    {
        var (item, _) = Save(feast, trades: 5);
        var goods = User.InfoData.GetItem(item.gifts[0].Id)!;
        var before = goods.Quantity;
        Do(() => Scenes.PopUp(feast.Exchange));
        Assert.That(OpenShelves, Is.EqualTo(1));

        Press("price");
        Press("yes");

        Assert.That(feast.Record.Currency, Is.EqualTo(4 * item.itemBuyQuantity));
        Assert.That(goods.Quantity - before, Is.EqualTo(item.gifts[0].Quantity));
        Assert.That(Taken(feast, item), Is.EqualTo(1));
        Press("ok");
        Assert.That(OpenShelves, Is.EqualTo(2));
    }

    [Test]
    public void The_home_of_a_feast_tells_the_price_of_the_exchange_and_whether_its_shelf_is_still_shut()
    {
        var feast = FeastKind.Halloween;
        var (first, record) = Save(feast, trades: 1);
        var price = feast.Data.Prizes[0].itemBuyQuantity;
        Do(() => Scenes.PopUp(feast.Hub));
        var prize = Player.Find<FeastHubScene>().prizes[0];
        Assert.That((prize.processLb.text, prize.padlock.Active), Is.EqualTo(($"{first.itemBuyQuantity}/{price}", true)));

        record.MapExchangeData.AddNumberPuchased(first.Id);
        record.Currency = 0;
        Assert.That((prize.processLb.text, prize.padlock.Active), Is.EqualTo(($"0/{price}", false)));
    }

    [TestCase(EventType.LimitedBundle, "EventScene")]
    [TestCase(EventType.BlackFriday, "BlackFridayScene")]
    [TestCase(EventType.ZizezHalloween, "EventVirentScene")]
    [TestCase(EventType.DailyDungeon, "NotifyPopupScene")]
    [TestCase((EventType)3003, "WorldMap")]
    public void Whoever_leads_to_an_event_leaves_where_he_was(EventType type, string scene)
    {
        FetchRemoteSettings();
        ComeToQuietMap();
        Do(() => Scenes.AddScreen(SceneNameConstants.HERO_ROOM));

        Do(() => EventService.Instance.OpentEvent(type));

        Assert.That((Front, Scenes.IsSceneInAnyStack(SceneNameConstants.HERO_ROOM)), Is.EqualTo((scene, false)));
    }

    [Test]
    public void New_Years_information_says_what_a_victory_pays()
    {
        var feast = FeastKind.NewYear;
        Celebrate(feast);
        Do(() => Scenes.PopUp(feast.Hub));

        Press("infoBtn");

        Assert.That(Player.Describe(), Does.Contain($"brings {feast.Data.CampaignRewards[0].Quantity} envelopes"));
    }

    [TestCase("the last one is gone")]
    [TestCase("the money is spent")]
    public void What_has_changed_while_the_player_was_asked_is_not_traded(string change)
    {
        var feast = FeastKind.Halloween;
        var (item, record) = Save(feast, trades: 1);
        Do(() => Scenes.PopUp(feast.Exchange));
        Press("price");

        while (change == "the last one is gone" && Taken(feast, item) < item.LimitTotalNumber)
            record.MapExchangeData.AddNumberPuchased(item.Id);
        if (change == "the money is spent")
            record.Currency = 0;
        var before = (record.Currency, Taken(feast, item));
        Press("yes");

        Assert.That((record.Currency, Taken(feast, item)), Is.EqualTo(before));
    }

    [Test]
    public void A_hero_is_traded_for_like_anything_else()
    {
        var feast = FeastKind.NewYear;
        var (first, record) = Save(feast, trades: 1);
        var hero = feast.Data.Tiers[1].items.Single(item => item.gifts[0].ItemType == ItemType.Hero);
        record.MapExchangeData.AddNumberPuchased(first.Id);
        record.Currency = hero.itemBuyQuantity;
        Do(() => Scenes.PopUp(feast.Exchange));

        List<ShopItemUI> cards = [];
        World.First<FeastExchangeScene>()!.Node.GetAll(cards);
        Do(cards.Find(card => card.lbName?.text == "Melaena")!.OnClickBtnBuy);

        Assert.That(Player.Find<RequireBuyItemScene>().RequireLb.text, Does.StartWith($"Melaena\nBuy this for {hero.itemBuyQuantity}"));
    }

    [Test]
    public void Steps_of_a_feasts_pass_are_claimed_in_any_order_each_once_and_the_second_row_only_by_its_owner()
    {
        var feast = FeastKind.Christmas;
        Celebrate(feast);
        var pass = feast.Record;
        var steps = feast.Data.Pass.Steps;
        User.InfoData.GetHeroItem((int)HeroType.Lucius)!.SetLevel(steps[2].wave);

        Assert.That(pass.Claim(3, PassTrack.Free), Is.Empty, "A step that wasn't reached should give nothing");
        Assert.That(pass.Claim(2, PassTrack.Free), Has.Count.EqualTo(1));
        Assert.That(pass.Claim(0, PassTrack.Free), Has.Count.EqualTo(1));
        Assert.That(pass.Claim(2, PassTrack.Free), Is.Empty, "A step should give its reward only once");
        Assert.That(feast.Record.Currency, Is.EqualTo(steps[2].free[0].Quantity + steps[0].free[0].Quantity));
        Assert.That(pass.Claim(0, PassTrack.Premium), Is.Empty, "The second row should give nothing before it is bought");

        IAPManager.Grant(feast.Data.Pass.Premium);
        Assert.That(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile), Does.Not.Contain("""["source","christmas_premium"],["source_id",""]"""));
        User.InfoData.AddStackSaveData();
        Reload();
        var gems = User.MoneyData.Ruby;
        Assert.That(pass.Claim(0, PassTrack.Premium), Has.Count.EqualTo(1));
        Reload();
        Assert.That(pass.Claim(0, PassTrack.Premium), Is.Empty, "A step should give its reward only once");
        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(GemsPaidBy(steps[0].premium)));
    }

    [Test]
    public void On_a_feasts_pass_the_next_reward_that_waits_is_always_in_view()
    {
        var feast = FeastKind.Christmas;
        Celebrate(feast);
        var steps = feast.Data.Pass.Steps;
        User.InfoData.GetHeroItem((int)HeroType.Lucius)!.SetLevel(steps[^1].wave);
        Do(() => Scenes.PopUp(feast.LevelPass));

        foreach (var _ in steps)
        {
            Assert.That(SeesRewardOfPass());
            Press("claim");
            Do(() => Scenes.Close());
        }
        Assert.That(feast.Record.HasDue(), Is.False);
    }

    [Test]
    public void The_tournaments_pass_is_claimed_step_by_step()
    {
        var pass = User.OfflineEventData.BattlePassEventData;
        pass.wave = pass.Pass.Steps[2].wave;

        Assert.That(new[] { 1, 0, 0, 1, 3, 2 }.Select(step => pass.Claim(step, PassTrack.Free).Count > 0), Is.EqualTo([false, true, false, true, false, true]));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_gift_is_taken_once_a_day_by_whoever_has_watched_its_video(bool watches)
    {
        var feast = FeastKind.Halloween;
        Celebrate(feast);
        var gift = feast.Data.Bundles[0].gifts[0].Quantity;
        var changes = 0;
        EventDispatcher.Instance.RegisterListener(EventID.ReloadHalloween, (_, _) => changes++);
        Do(() => Scenes.PopUp(feast.Bundles));
        Press("price");
        if (watches)
            Videos.Watch(Player);
        else
            Press("close");
        Settle();
        Assert.That(feast.Record.Currency, Is.EqualTo(watches ? gift : 0));
        Assert.That(feast.Record.CanReceiveBundle(), Is.EqualTo(!watches));
        Assert.That(changes, Is.EqualTo(watches ? 1 : 0), "How often ReloadHalloween was posted");

        Sleep(Day);
        feast.Record.CalculateData();
        User.Daily.RefreshData();
        Assert.That(feast.Record.CanReceiveBundle());
    }

    [TestCaseSource(nameof(Feasts))]
    public void Where_nothing_is_sold_the_gift_of_the_day_lies_at_the_feasts_home_and_no_way_leads_to_its_bundles(FeastKind feast)
    {
        ((LocalStore)Backend.Get<IStore>()).IsOpen = false;
        Visit(feast);
        Assert.That(Player.Sees("bundleBtn"), Is.False);
        Assert.That(Player.Sees("plus"), Is.False);
        Assert.That(Player.Sees("badgeBundle/dot"));

        Press("price");
        if (feast.GiftWithoutVideo != feast.Data.Gift!.Id)
            Videos.Watch(Player);
        Press("ok");

        Assert.That(feast.Record.Currency, Is.EqualTo(feast.Data.Gift!.gifts[0].Quantity));
        Assert.That(Player.Sees("price"), Is.False);
        Assert.That(Player.Sees("badgeBundle/dot"), Is.False);
    }

    [TestCaseSource(nameof(Feasts))]
    public void Without_a_video_only_a_gift_that_costs_none_can_be_had(FeastKind feast)
    {
        var isFree = feast.GiftWithoutVideo == feast.Data.Gift!.Id;
        Backend.Get<LocalAds>().HasVideos = false;
        Visit(feast);
        Assert.That(Player.Sees("badgeBundle/dot"), Is.EqualTo(isFree));

        Do(() => Scenes.PopUp(feast.Bundles));
        Assert.That(Player.Find<PriceButton>("price").caption.text, Is.EqualTo(isFree ? "Free" : "Watch video"));
        Press("price");
        Assert.That(feast.Record.Currency, Is.EqualTo(isFree ? feast.Data.Gift.gifts[0].Quantity : 0));
    }

    [TestCase("NewYearBundle", 0, null)]
    [TestCase("NewYearBundle", 5, AdsPlacementType.NewYear)]
    [TestCase("ChristmasBundle", 0, AdsPlacementType.CHRISTMAS)]
    public void Every_free_bundle_but_the_first_of_New_Year_costs_a_video(string type, int id, AdsPlacementType? video) =>
        Assert.That(FreeOffer.VideoFor(new ShopItemData(CSVReader.Read(new TextFile("test.csv", $"id,type\n{id},{type}"))[0])), Is.EqualTo(video));

    [Test]
    public void A_feast_whose_table_has_no_gift_shows_none()
    {
        UseFiles(("design/feasts/newyear/bundles.csv", "id,type,gifts,price,product_id\n0,NewYearBundle,0_20_NewYearCurrency,9.99,lampway.test"));
        StartServices();
        ((LocalStore)Backend.Get<IStore>()).IsOpen = false;
        var feast = FeastKind.NewYear;
        Visit(feast);

        Assert.That(feast.Record.CanReceiveBundle(), Is.False);
        Assert.That(Player.Sees("price"), Is.False);
        Assert.That(Player.Sees("mappingBtn"));
    }

    [Test]
    public void The_purse_leads_to_the_bundles_but_not_from_there()
    {
        var feast = FeastKind.NewYear;
        Visit(feast);
        Press("arenaBtn");
        Assert.That(Player.Sees($"{feast.Exchange}/plus"));

        Press("coins");
        Assert.That(new[] { "offers", "plus" }.Select(part => Player.Sees($"{feast.Bundles}/{part}")), Is.EqualTo([true, false]));
    }

    [Test]
    public void A_gift_whose_video_outlasts_the_day_leaves_that_of_the_next()
    {
        var feast = FeastKind.Halloween;
        Visit(feast);
        Press("bundleBtn");
        Press("price");
        Sleep(Day);
        Videos.Watch(Player);
        ComeBackToMap();

        Assert.That((feast.Record.Currency, feast.Record.CanReceiveBundle()), Is.EqualTo((feast.Data.Bundles[0].gifts[0].Quantity, true)));
    }

    [TestCaseSource(nameof(Feasts))]
    public void Who_is_there_when_the_feast_ends_goes_on_until_he_leaves(FeastKind feast)
    {
        Visit(feast);
        var record = feast.Record;
        var item = feast.Data.Tiers[0].items[0];
        record.Currency = item.itemBuyQuantity;
        Press("arenaBtn");
        Sleep(15 * Day);
        Player.Step(2);

        Press("price");
        Press("yes");
        Press("ok");
        Assert.That(feast.IsOpen, Is.False);
        Assert.That(Taken(feast, item), Is.EqualTo(1));
        Assert.That(record.Currency, Is.Zero);
        Press("coins");
        Assert.That(Front, Is.EqualTo(feast.Bundles));

        Do(() => Scenes.CloseAllPopUp());
        Press("mappingBtn");
        Press("startButton");
        Player.StepUntil(() => GameController.IsReady, atMost: 5);
    }

    [TestCase("begun anew")]
    [TestCase("lost")]
    [TestCase("won")]
    public void A_battle_that_outlasts_the_feast_pays_in_gems_and_is_not_begun_anew(string battle)
    {
        var feast = FeastKind.Halloween;
        Visit(feast);
        Press("mappingBtn");
        Press("startButton");
        Player.StepUntil(() => GameController.IsReady, atMost: 5);
        Settle();
        var gems = User.MoneyData.Ruby;

        Sleep(14 * Day);
        if (battle == "begun anew")
        {
            Do(GamePlayScene.Instance.OnClickPause);
            Press("restart");
            Press("yes");
        }
        else
        {
            GameController.Instance.UpdateUI(isVictory: battle == "won");
            Player.StepUntil(() => Player.Sees("replay"), atMost: 9);
            Press("replay");
        }
        Player.StepUntil(() => Player.Sees("NotifyRequirePopupScene"), atMost: 3);
        Press("ok");

        Assert.That((Front, feast.Record.Currency), Is.EqualTo((SceneNameConstants.WORLD_MAP, 0)));
        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(battle == "won" ? feast.Data.CampaignRewards[0].Quantity : 0));
    }

    [Test]
    public void A_gift_whose_video_outlasts_the_feast_comes_in_gems()
    {
        var feast = FeastKind.Halloween;
        Celebrate(feast);
        Do(() => Scenes.PopUp(feast.Bundles));
        Press("price");
        var gems = User.MoneyData.Ruby;

        Sleep(14 * Day);
        Videos.Watch(Player);

        Assert.That((User.MoneyData.Ruby - gems, feast.Record.Currency), Is.EqualTo(((double)feast.Data.Bundles[0].gifts[0].Quantity, 0)));
    }

    [TestCase("back", "music/world-map", false)]
    [TestCase("mappingBtn startButton", "music/halloween", true)]
    public void Its_tune_plays_at_its_home_and_on_into_its_battle_but_not_back_on_the_map(string pressed, string then, bool isBattle)
    {
        Visit(FeastKind.Halloween);
        var tune = SoundManager.Instance.bgm.clip!.Name;
        Array.ForEach(pressed.Split(' '), Press);
        Player.Step(5);
        Assert.That(tune, Is.EqualTo("music/halloween"), "The tune on the feast's own screen");
        Assert.That(SoundManager.Instance.bgm.clip!.Name, Is.EqualTo(then));
        Assert.That(Scenes.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY), Is.EqualTo(isBattle));
    }

    [Test]
    public void Each_day_has_its_gift()
    {
        var feast = FeastKind.Halloween;
        Visit(feast);
        for (var day = 1; day <= 2; day++)
        {
            Press("bundleBtn");
            Press("price");
            Videos.Watch(Player);
            Press("ok");
            Assert.That(feast.Record.Currency, Is.EqualTo(day * feast.Data.Bundles[0].gifts[0].Quantity));
            Sleep(Day);
            ComeBackToMap();
            Do(() => Scenes.AddScreen(feast.Hub));
        }
    }

    [Test]
    public void Its_energy_is_filled_up_when_the_player_comes_to_the_map_not_at_midnight()
    {
        var feast = FeastKind.Christmas;
        Visit(feast);
        User.EnergyUserData.AddEnergy(feast.Energy, -1);

        Sleep(Day);
        Press("arenaBtn");
        Press("close");
        Assert.That(Player.Find<FeastHubScene>().mapLb.text, Does.Contain($"({feast.Data.maxEnergy - 1}/{feast.Data.maxEnergy})"));

        ComeBackToMap();
        Assert.That(User.EnergyUserData.GetEnergy(feast.Energy), Is.EqualTo(feast.Data.maxEnergy));
    }

    /// <summary>Starts a feast, and opens its own screen over the world map.</summary>
    void Visit(FeastKind feast)
    {
        Celebrate(feast);
        WinMaps();
        ComeToQuietMap();
        Player.Step(1);
        Do(() => Scenes.CloseAllPopUp());
        Do(() => Scenes.AddScreen(feast.Hub));
    }

    /// <summary>Starts a feast today.</summary>
    void Celebrate(FeastKind feast)
    {
        SyncClock();
        Backend.Get<LocalEventCalendar>().OpenToday = $"{(int)feast.Event}";
        FetchRemoteSettings();
        feast.Record.CalculateData();
    }

    (ShopItemData First, SeasonalEventData Record) Save(FeastKind feast, int trades)
    {
        Celebrate(feast);
        var first = feast.Data.Tiers[0].items[0];
        feast.Record.Currency = trades * first.itemBuyQuantity;
        return (first, feast.Record);
    }

    static int Taken(FeastKind feast, ShopItemData item) => feast.Record.MapExchangeData.GetNumberPuchased(item.Id);
}
