namespace Lampway.Tests;

/// <summary>Tests temporary offers, from their button on the map until the goods have arrived.</summary>
public class MapOfferTests : CalendarTest
{
    const string Towers = "towers", FlashSale = "flashSale";

    static ShopData Shop => User.ShopData;
    static IEnumerable<BundleOffer> Bundles => MapOffers.All.OfType<BundleOffer>();

    static WorldMapScene Map => (WorldMapScene)Scenes.GetController(SceneNameConstants.WORLD_MAP)!;
    ShopItemUI Card => Player.Find<OfferScene>().offer;

    static BundleOffer Offer(string name) => Bundles.Single(offer => offer.name == name);

    [SetUp]
    public void ComeHome()
    {
        SyncClock();
        FetchRemoteSettings();
        FinishLessons();
        User.Daily.Rollup.SetFirstOpened(true);
        HaveSeenOffers();
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        Scenes.GoHome();
        Settle();
    }

    void ComeBack()
    {
        StartAgain();
        SyncClock();
        FetchRemoteSettings();
        FinishLessons();
        User.Daily.Rollup.SetFirstOpened(true);
    }

    void Pay()
    {
        Press("price");
        Press("yes");
        Do(() => Player.Step(1));
    }

    bool IsBesideMap(string name)
    {
        Map.UpdateBadge();
        return Player.Sees(name);
    }

    [Test]
    public void Each_comes_when_it_should_gives_what_it_shows_and_is_gone_for_good()
    {
        foreach (var (name, product) in Bundles.SelectMany(offer => offer.Rows.Select(row => (offer.name, row.productID))).ToList())
        {
            World.Settings.DeleteAll();
            StartAgain();
            ComeHome();
            var row = Offer(name).Rows.Single(row => row.productID == product);
            var map = row.GetCondition(SaleBundleConditionType.PassMap)!.ConditionValue;
            foreach (var other in Bundles.SelectMany(offer => offer.Rows).Where(other => other != row))
                Shop.AddItemPurchase(other.productID);
            Shop.starterPackPurchased = name != "starterPack";
            Shop.expertPackPurchased = name != "firstPurchase";

            WinMaps(map - 1);
            Assert.That(IsBesideMap(name), Is.False, product);
            WinMaps(map);
            Assert.That(IsBesideMap(name), Is.True, product);

            foreach (var language in AllLanguages)
            {
                User.SettingData.Language = language;
                Do(Scenes.CloseAllPopUp);
                Press(name);
                Look();
            }
            foreach (var place in row.GetRawGiftsItemsData().Index().Where(gift => RewardUtils.IsCustomSelected(gift.Item)))
                Shop.SetItemSelected(DataUtils.GetKeySelected(row, place.Index), new RuneItem(RuneType.Armor, star: 3));
            var shown = Card.gifts?.ItemsUI.Where(item => item.Node.Active).Select(item => (BaseItem)item.GetData()!).ToList() ?? row.GetRawGiftsItemsData();
            var before = Belongings();
            Pay();
            Assert.That(Belongings().Zip(before, (now, then) => now - then), Is.EqualTo(Worth(shown)), product);

            Press("ok");
            Do(() => Player.Step(1));
            Assert.That((Front, IsBesideMap(name)), Is.EqualTo((SceneNameConstants.WORLD_MAP, false)), product);
            StartAgain();
            SyncClock();
            FetchRemoteSettings();
            Assert.That(Offer(name).IsOpen, Is.False, product);
        }
    }

    /// <summary>Returns how much the player has of everything that these offers contain.</summary>
    static double[] Belongings() =>
    [
        User.MoneyData.Ruby, User.MoneyData.Topaz, User.MoneyData.Mileage, User.MoneyData.RuneKey, User.Accessories.RuneData.GetRunes().Count,
        User.InfoData.Items.Sum(powerUp => powerUp.Quantity), Enum.GetValues<UnlockTowerPurpleType>().Count(Shop.CheckUnlockTowerPurple),
        Enum.GetValues<ItemType>().Count(kind => RewardUtils.IsTypeHeroSkin(kind) && User.Accessories.CheckSkinOwner(kind)),
    ];

    static double[] Worth(List<BaseItem> shown)
    {
        return
        [
            Of(ItemType.Ruby), Of(ItemType.Topaz), Of(ItemType.Mileage), Of(ItemType.RuneKey), Custom(isPack: false), Custom(isPack: true) * User.InfoData.Items.Count,
            Of(ItemType.UnlockTowerPurple), shown.Count(item => RewardUtils.IsTypeHeroSkin(item.ItemType)),
        ];

        int Of(ItemType kind) => shown.Where(item => item.ItemType == kind).Sum(item => item.Quantity);
        int Custom(bool isPack) => shown.Where(item => item.ItemType == ItemType.CustomItem && isPack == (item.Id == (int)SpecialItemType.ItemPack)).Sum(item => item.Quantity);
    }

    [TestCase("starterPack", false)]
    [TestCase("firstPurchase", false)]
    [TestCase(Towers, false)]
    [TestCase("promotion", true)]
    [TestCase(FlashSale, true)]
    public void Its_time_begins_on_the_map_and_what_has_ended_comes_back_after_a_week_or_never(string name, bool comesBack)
    {
        var offer = Offer(name);
        var row = Offer(name).Rows[0];
        WinMaps();
        Assert.That(offer.IsOpen, "The offer should be open");
        Assert.That(offer.SecondsLeftOf(row), Is.Null, "The offer's time shouldn't begin before the map shows it");

        Map.UpdateBadge();
        var seconds = offer.SecondsLeftOf(row)!.Value;
        Do(() => Scenes.PopUp(offer.scene));
        Sleep(seconds - 1);
        Assert.That(offer.IsInTime(row), Is.True);
        Do(() => Player.Step(3));
        if (Player.Sees("price"))   // if there are several offers, the popup closes with the last
            Press("price");
        Assert.That((Player.Sees("yes"), IAPManager.CanBuy(row)), Is.EqualTo((false, false)), "An offer that has ended shouldn't be sold, even if its popup is still open");

        StartIn(years: 0);
        Assert.That(Offer(name).IsInTime(Offer(name).Rows[0]), Is.False, "in the next run");
        Sleep(7 * Day + 1);
        Assert.That(Offer(name).IsInTime(Offer(name).Rows[0]), Is.EqualTo(comesBack), "a week later");
    }

    /// <summary>The clock is years off, for example because the battery on the mainboard is empty.</summary>
    [Test]
    public void A_run_in_a_wrong_year_takes_no_offer([Values(10, -10)] int years, [Values] bool hasBegun)
    {
        string[] names = ["starterPack", "firstPurchase", Towers];
        WinMaps();
        if (hasBegun)
            Map.UpdateBadge();

        foreach (var offset in new[] { years, -years })
        {
            Shop.SaveData();
            StartIn(offset);
            Array.ForEach(names, name => Offer(name).Begin());
        }

        Assert.That(names.Where(name => !(Offer(name).SecondsLeftOf(Offer(name).Rows[0]) > 0)), Is.Empty);
    }

    [Test]
    public void A_feast_lies_beside_the_map_from_the_first_evening_to_its_last_second()
    {
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.ZizezHalloween] = new() { isLive = true, startTime = Now - 1, endTime = Now + 5 } } });
        Assert.That(IsBesideMap("halloween"));

        Player.Step(8);
        Assert.That(Player.Sees("halloween"), Is.False);
    }

    [Test]
    public void All_that_are_open_have_a_button_and_each_its_own_dot()
    {
        WinMaps();
        EventService.Instance.SetData(new() { eventConfig = MapOffers.All.OfType<FeastOffer>().Select(offer => offer.feast).Distinct().ToDictionary(feast => (int)feast, _ => new EventOnlineData { isLive = true, startTime = Now - Day, endTime = Now + Day }) });
        Shop.InvestSmall.Begin();
        Map.UpdateBadge();

        List<BundleButtonUi> buttons = [];
        Player.Find<DoorShelf>().Node.GetAll(buttons);
        Assert.That(buttons.Select(button => button.Node.Name), Is.EqualTo(MapOffers.All.Select(offer => offer.name)));
        Look();
        Assert.That(buttons.Where(button => button.badgeUI.IsShown).Select(button => button.Node.Name), Is.EquivalentTo(MapOffers.All.Where(offer => offer.HasGift).Select(offer => offer.name)).And.Contains("plans"));
        Assert.That(buttons.Where(button => button.timeRemainUI.Node.Active).Select(button => button.Node.Name), Is.EqualTo(MapOffers.All.Where(CountsDown).Select(offer => offer.name)));

        static bool CountsDown(MapOffer offer) => offer is FeastOffer || (offer is BundleOffer { hidesTime: false } bundle && bundle.Rows.Any(row => row.TimeResetNextBuy > 0));
    }

    /// <summary>Checks names that reading the file doesn't check.</summary>
    [Test, Category("Content")]
    public void Every_name_in_the_list_of_offers_leads_somewhere()
    {
        const string File = "data/mapoffers.xml";
        List<string> mistakes = [];
        var texts = TextTable.Of(Files, "en")!.Entries;
        var settings = Files.Read("data/remote.json")!;
        Dictionary<int, string> begun = [];
        foreach (var offer in MapOffers.All)
        {
            var line = Files.Lines(File).Find(line => line.Words.Contains($"name=\"{offer.name}\""))!.Number;
            Need(texts.ContainsKey(offer.caption), $"no text '{offer.caption}'");
            if (offer is not BundleOffer bundle)
                continue;

            var rows = bundle.AllRows.ToList();
            foreach (var key in rows.SelectMany(row => new[] { bundle.title, bundle.words }.Select(key => string.Format(key, row.Id))))
                Need(texts.ContainsKey(key), $"no text '{key}'");
            foreach (var setting in new[] { bundle.rowSetting, bundle.onlyIf }.Where(setting => setting != ""))
                Need(settings.Contains($"\"{setting}"), $"no setting '{setting}' in remote.json");
            Need(bundle.pictures.Count == rows.Count, $"{bundle.pictures.Count} pictures for {rows.Count} rows");
            foreach (var row in rows)
            {
                var map = row.GetCondition(SaleBundleConditionType.PassMap)?.ConditionValue ?? 0;
                Need(map >= 5, $"row {row.Id} of {bundle.table} has no condition that has map 5 or a later one won first");
                Need(begun.TryAdd(map, bundle.name), $"row {row.Id} of {bundle.table} begins on map {map}, as {begun[map]} does");
            }
            List<OfferTab> tabs = [];
            World.Content.Template(bundle.scene)!.GetAll(tabs, inactive: true);
            Need(rows.Count <= Math.Max(tabs.Count, 1) || bundle.rowSetting != "", $"{rows.Count} rows, and {tabs.Count} tabs in {bundle.scene}");

            void Need(bool isTrue, string mistake) => mistakes.AddRange(isTrue ? [] : [$"{File}({line}): {mistake}"]);
        }

        Assert.That(string.Join('\n', mistakes), Is.Empty);
    }

    [Test]
    public void What_is_to_be_chosen_is_chosen_before_paying()
    {
        WinMaps();
        Map.UpdateBadge();
        Press(FlashSale);
        Press("price");
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(LocalizeUtils.GetText("shop/require_select_item")));
    }

    [Test]
    public void Whoever_was_offline_at_the_start_gets_his_offers_once_he_is_connected()
    {
        WinMaps();
        LocalBackend.Current.IsOnline = false;
        StartAgain();
        LocalBackend.Current.IsOnline = false;
        Do(() => Scenes.GoHome());
        Player.Step(20);
        Assert.That(Player.Sees("starterPack"), Is.False);

        LocalBackend.Current.IsOnline = true;
        Player.Step(31);
        Do(Scenes.CloseAllPopUp);
        Assert.That(Player.Sees("starterPack"), Is.True);
    }

    [Test]
    public void The_towers_are_offered_until_the_player_has_one_of_them()
    {
        WinMaps();
        User.MoneyData.HellStar = 99;
        Assert.That(Offer(Towers).IsOpen, Is.True, "The towers should be offered even if the player's stars would open one");
        Shop.SetUnlockTowerPurple(UnlockTowerPurpleType.Golem);
        Assert.That(Offer(Towers).IsOpen, Is.False);
    }

    [Test]
    public void Of_several_the_next_takes_the_place_of_the_one_that_was_bought()
    {
        var promotion = Offer("promotion");
        WinMaps();
        Do(() => Scenes.PopUp(promotion.scene));
        Pay();
        Press("ok");

        Assert.That((Front, Card.lbName!.text), Is.EqualTo(((string)promotion.scene, promotion.Present(promotion.Rows[1]).Name)));
    }

    [Test]
    public void A_bundle_from_the_shelf_stays_after_the_purchase_with_its_button_out_of_use()
    {
        WinMaps();
        Do(() => Scenes.PopUp(SceneNameConstants.SHOP_PACKAGE_BUNDLE, new ShopOffer(IAPManager.Instance.Products["lampway.bundle.keyring"], "", null!, "shop/value")));
        Pay();
        Press("ok");

        Assert.That(Front, Is.EqualTo(SceneNameConstants.SHOP_PACKAGE_BUNDLE));
        Assert.That(Card.price.Node.Active);
        Assert.That(Card.price.Node.Get<Button>()!.interactable, Is.False);
    }

    [Test]
    public void Its_time_is_told_in_hours_and_each_tab_has_a_name_of_its_own()
    {
        WinMaps();
        Map.UpdateBadge();
        Player.Step(1);
        var besideMap = Player.Find<BundleButtonUi>("promotion").timeRemainUI;
        var days = Offer("promotion").Rows[0].TimeResetNextBuy;
        Press("promotion");
        var tabs = Player.Find<OfferScene>().ShopTabbar!.Tabs.Cast<OfferTab>().ToList();

        Assert.That(new[] { besideMap, Player.Find<OfferScene>().timeRemain!, tabs[0].timeRemainUI }.Select(time => time.TimeLb!.text), Has.All.StartsWith($"{(days * 24) - 1}:59:"));
        Assert.That(tabs.Select(tab => tab.nameLb.text), Is.Unique);
    }

    [Test]
    public void An_offer_opens_once_a_run_and_not_on_a_day_on_which_it_was_sent_away([Values] bool isSentAway)
    {
        WinMaps(5);
        List<bool> opened = [BeginRun(), Opens()];
        if (isSentAway)
            Press("dontShowToDay");
        Shop.SaveData();
        opened.Add(BeginRun());
        Sleep(Day);
        opened.Add(BeginRun());

        Assert.That(opened, Is.EqualTo([true, false, !isSentAway, true]));

        bool BeginRun()
        {
            ComeBack();
            return Opens();
        }

        bool Opens()
        {
            var opens = false;
            Do(() => opens = Offer("starterPack").OpenItself(OpeningTurn.First, () => { }));
            return opens;
        }
    }

    [Test]
    public void New_outfits_are_shown_by_themselves_once_for_good()
    {
        WinMaps(10);
        List<bool> opened = [];
        for (var run = 0; run < 2; run++)
        {
            ComeBack();
            Do(() => opened.Add(Offer("outfits").OpenItself(OpeningTurn.First, () => { })));
        }

        Assert.That(opened, Is.EqualTo([true, false]));
    }

    [Test]
    public void A_sale_that_begins_later_in_the_run_opens_too_on_its_own_tab()
    {
        ComeBack();
        List<int> tabs = [];
        foreach (var row in Offer(FlashSale).Rows.Take(2).ToList())
        {
            WinMaps(row.GetCondition(SaleBundleConditionType.PassMap)!.ConditionValue);
            Do(() => Offer(FlashSale).OpenItself(OpeningTurn.First, () => { }));
            tabs.Add(Player.Find<OfferScene>().ShopTabbar!.activeIndex);
            Do(Scenes.CloseAllPopUp);
        }

        Assert.That(tabs, Is.EqualTo([0, 1]));
        Assert.That(Offer(FlashSale).OpenItself(OpeningTurn.First, () => { }), Is.False);
    }

    /// <summary>The player wins two maps each evening and loses one battle.</summary>
    [Test]
    public void Whoever_plays_on_meets_every_offer_one_at_an_arrival_and_none_on_his_first_two_evenings()
    {
        World.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, 1);   // the prologue counts as played
        List<(int Evening, int Battle, string Popup)> opened = [];
        for (var evening = 1; evening <= 12; evening++, Sleep(Day))
        {
            ComeBack();
            for (var battle = 0; battle <= 3; battle++)
            {
                WinMaps(Math.Min(2 * (evening - 1) + Math.Min(battle, 2), LockScene.Instance.LimitNumberMap - 1));
                Do(() => Scenes.Screen(SceneNameConstants.MAIN_MENU));   // as if the player had been away
                Do(() => Scenes.GoHome(battle == 0 ? null : new RewardGamePlayData()));
                for (Player.Step(1); Front != SceneNameConstants.WORLD_MAP; Player.Step(1))
                {
                    if (MapOffers.In(Front) != null)
                        opened.Add((evening, battle, Front));
                    Do(() => Player.Press(Key.Escape));
                }
            }
        }
        Assert.That(opened.Select(it => (it.Evening, it.Popup)), Is.Unique, "No offer should open by itself twice in a run");
        Assert.That(opened.Min(it => it.Evening), Is.GreaterThan(2));
        Assert.That(opened.Select(it => (it.Evening, it.Battle)), Is.Unique);
        Assert.That(opened.Select(it => it.Popup), Is.SupersetOf(Bundles.Where(offer => offer.opensItself != OpeningTurn.Never).Select(offer => offer.scene.Text)));
    }

    [Test]
    public void A_new_bundle_needs_no_place_of_its_own_in_the_profile()
    {
        WinMaps();
        BundleOffer NewOne() => new() { table = LocalDataType.ShopSaleBundle, row = 3, isInDays = true };
        var row = NewOne().Rows[0];
        NewOne().DataOf(row).SetTimeOpenPackage(Day);
        Shop.SaveData();
        StartAgain();
        SyncClock();

        Assert.That(NewOne().DataOf(NewOne().Rows[0]).GetTimeRemainOpenPackage(), Is.EqualTo(Day).Within(5));
    }

    void StartIn(int years)
    {
        Host.Utc += years * 365.0 * Day;
        StartAgain();
        SyncClock();
        FetchRemoteSettings();
    }
}
