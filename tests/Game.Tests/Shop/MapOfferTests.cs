namespace Lampway.Tests;

/// <summary>The offers that come and go, from the button beside the map to the goods.</summary>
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
        User.TutorialData.AddFullGroupGamePlayTutorial();
        User.Daily.Rollup.SetFirstOpened(true);
        foreach (var offer in Bundles)
            offer.NoteSeen();   // none opens by itself
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        Scenes.GoHome();
        Settle();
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
            (Shop.starterPackPurchased, Shop.expertPackPurchased) = (name != "starterPack", name != "firstPurchase");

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
            var (shown, before) = (Card.gifts?.ItemsUI.Where(item => item.Node.Active).Select(item => (BaseItem)item.GetData()!).ToList() ?? row.GetRawGiftsItemsData(), Belongings());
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

    /// <summary>How much the player has of each kind of thing that is in these offers.</summary>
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
    public void Its_time_begins_when_it_is_seen_and_what_has_ended_no_clock_brings_back(string name, bool comesBack)
    {
        var (offer, row) = (Offer(name), Offer(name).Rows[0]);
        WinMaps();
        Assert.That((offer.IsOpen, offer.SecondsLeftOf(row) > 0), Is.EqualTo((true, false)), "asked for, not seen");

        offer.Begin();
        var seconds = offer.SecondsLeftOf(row)!.Value;
        Do(() => Scenes.PopUp(offer.scene));
        Sleep(seconds - 1);
        Assert.That(offer.IsInTime(row), Is.True);
        Do(() => Player.Step(3));
        if (Player.Sees("price"))   // where there are several, the popup closes with the last
            Press("price");
        Assert.That((Player.Sees("yes"), IAPManager.CanBuy(row)), Is.EqualTo((false, false)), "with its popup still open");

        var end = Host.Utc;
        Host.Utc = end - 30 * Day;
        StartAgain();
        SyncClock();
        FetchRemoteSettings();
        Assert.That(Offer(name).IsInTime(Offer(name).Rows[0]), Is.False, "with the clock set back");
        Sleep(7 * Day + 1);
        Assert.That(Offer(name).IsInTime(Offer(name).Rows[0]), Is.EqualTo(comesBack), "a week later");
    }

    [Test]
    public void A_feast_lies_beside_the_open_map_from_its_first_second_to_its_last()
    {
        WinMaps(5);
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.ZizezHalloween] = new() { isLive = true, startTime = Now + 2, endTime = Now + 9 } } });
        Map.UpdateBadge();
        List<bool> seen = [];
        for (var i = 0; i < 3; i++, Player.Step(5))
            seen.Add(Player.Sees("halloween"));

        Assert.That(seen, Is.EqualTo([false, true, false]));
    }

    [Test]
    public void What_the_player_has_paid_for_comes_before_all_offers_and_feasts_and_has_the_dot()
    {
        WinMaps();
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.ZizezHalloween] = new() { isLive = true, startTime = Now - Day, endTime = Now + Day } } });
        Assert.That((IsBesideMap("halloween"), IsBesideMap("plans")), Is.EqualTo((true, false)), "there are too many");

        Shop.InvestSmall.Begin();
        Map.UpdateBadge();
        List<BundleButtonUi> buttons = [];
        Player.Find<OfferColumn>().Node.GetAll(buttons);
        Assert.That(buttons.Select(button => (button.Node.Name, button.badgeUI.IsShown)).Take(2), Is.EqualTo([("plans", true), ("halloween", false)]));
    }

    /// <summary>What the file's reader can't know.</summary>
    [Test, Category("Content")]
    public void Every_name_in_the_list_of_offers_leads_somewhere()
    {
        const string File = "data/mapoffers.xml";
        List<string> mistakes = [];
        var (texts, settings) = (TextTable.Of(Files, "en")!.Entries, Files.Read("data/remote.json")!);
        foreach (var offer in MapOffers.All)
        {
            var line = Files.Lines(File).Find(line => line.Words.Contains($"name=\"{offer.name}\""))!.Number;
            if (offer is not BundleOffer bundle)
                continue;

            var rows = bundle.AllRows.ToList();
            foreach (var key in rows.SelectMany(row => new[] { bundle.title, bundle.words }.Select(key => string.Format(key, row.Id))))
                Need(texts.ContainsKey(key), $"no text '{key}'");
            foreach (var setting in new[] { bundle.rowSetting, bundle.onlyIf }.Where(setting => setting != ""))
                Need(settings.Contains($"\"{setting}"), $"no setting '{setting}' in remote.json");
            Need(bundle.pictures.Count == rows.Count, $"{bundle.pictures.Count} pictures for {rows.Count} rows");
            foreach (var row in rows)
                Need(row.GetCondition(SaleBundleConditionType.PassMap) != null, $"row {row.Id} of {bundle.table} has no condition that says which map comes first");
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
        WinMaps(5);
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
    public void Nobody_is_asked_money_for_towers_that_his_stars_open()
    {
        WinMaps();
        Assert.That(Offer(Towers).IsOpen, Is.True);
        User.MoneyData.HellStar = BaseData.Instance.RowsOf<ShopItemData>(LocalDataType.ShopUnlockPurpleTower).Min(tower => tower.GetSpentItem().Quantity);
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
    public void Its_time_reads_the_same_wherever_it_stands_and_each_tab_has_a_name_of_its_own()
    {
        WinMaps();
        Map.UpdateBadge();
        Player.Step(1);
        var besideMap = Player.Find<BundleButtonUi>("promotion").timeRemainUI;
        Press("promotion");
        var tabs = Player.Find<OfferScene>().ShopTabbar!.Tabs.Cast<OfferTab>().ToList();

        Assert.That(new[] { besideMap, Player.Find<OfferScene>().timeRemain!, tabs[0].timeRemainUI }.Select(time => time.TimeLb!.text), Has.All.StartsWith("2d 23:59:"));
        Assert.That(tabs.Select(tab => tab.nameLb.text), Is.Unique);
    }

    [TestCase(false, 3)]
    [TestCase(true, 5)]
    public void An_offer_that_was_closed_leaves_the_player_in_peace_and_longer_if_he_has_put_it_off(bool isPutOff, int days)
    {
        WinMaps(3);
        Map.UpdateBadge();
        Press("starterPack");
        if (isPutOff)
            Press("dontShowToDay");
        Do(Scenes.CloseAllPopUp);
        Assert.That(IsBesideMap("starterPack"), Is.True);

        for (var day = 0; day <= days; day++)
        {
            Assert.That(Offer("starterPack").OpenItself(OpeningTurn.First, () => { }), Is.EqualTo(day == days), $"day {day}");
            NextDay();
        }
    }

    /// <summary>He starts the game twice a day, comes to the map three times each, and wins two maps a day.</summary>
    [Test]
    public void Who_never_buys_is_asked_once_a_day_at_most_and_seldom_by_the_same_offer()
    {
        List<(int Day, string Popup)> opened = [];
        for (var start = 0; start < 14; start++)
        {
            StartAgain();
            SyncClock();
            FetchRemoteSettings();
            User.Daily.Rollup.SetFirstOpened(true);
            for (var arrival = 0; arrival < 3; arrival++)
            {
                WinMaps(start + 2);
                Do(() => Scenes.GoHome());
                Do(Map.CheckAndShowRewardPopup);
                if (Front != SceneNameConstants.WORLD_MAP)
                    opened.Add((start / 2 + 1, Front));
                Do(Scenes.CloseAllPopUp);
            }
            Sleep(Day / 2);
        }

        Assert.That(opened.Select(it => it.Day), Is.Unique);
        Assert.That(opened.GroupBy(it => it.Popup).Where(times => times.Zip(times.Skip(1)).Any(pair => pair.Second.Day - pair.First.Day < 3)), Is.Empty);
        Assert.That(opened, Has.Count.GreaterThan(3));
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
}
