using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

/// <summary>Tests that players get what they have paid for exactly once, whatever goes wrong, and pay nothing if they get nothing.</summary>
public class PurchaseTests : CareerTest
{
    const string Gems = "lampway.gems.pinch", Tower = "lampway.tower.mage";

    readonly List<(bool IsPaid, List<BaseItem> Goods)> _answers = [];

    static LocalStore Store => Backend.Get<LocalStore>();

    static int Charges => Backend.Get<LocalDatabase>().Below(LocalStore.Purchases).Values.Count(purchase => !purchase.StartsWith("refused"));

    [SetUp]
    public void Begin()
    {
        _answers.Clear();
        Continue("mid");
    }

    static IEnumerable<string> Endings => ["buys", "declines", "payment refused", "line down", "takes too long"];

    [TestCaseSource(nameof(Endings))]
    public void An_answer_comes_with_the_goods_or_without_a_charge(string ending)
    {
        var gems = User.MoneyData.Ruby;
        var purchases = User.ShopData.NumberBuyIAP;
        var screen = Front;
        TimeManager.SetTimeScale(0);   // paused, as the game is while a popup covers a battle
        Store.RefusesPayment = ending == "payment refused";
        Store.PaymentSeconds = ending == "takes too long" ? 40 : .5f;

        Ask(Gems);
        Player.Screen.Tap(ending == "declines" ? "no" : "yes");
        Settle();
        LocalBackend.Current.IsOnline = ending != "line down";
        if (ending == "takes too long")
        {
            Player.Step(31);
            Assert.That((SceneManager.Instance.IsShowLoading(), _answers.Count), Is.EqualTo((false, 0)), "The player shouldn't have to wait any longer for a payment that isn't confirmed");
            Player.Step(9);
        }
        Player.Step(1);
        AwaitAnswer(() => _answers.Count > 0);
        Assert.That(SceneManager.Instance.IsShowLoading(), Is.False);

        var isPaid = ending is "buys" or "takes too long";
        Settle();
        Assert.That(Front, Is.EqualTo(ending == "takes too long" ? SceneNameConstants.NOTIFY_POPUP : screen), "Only a payment that took too long should end with a message");
        Assert.That(_answers.Single().IsPaid, Is.EqualTo(isPaid));
        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(isPaid ? 100 : 0));
        Assert.That((Charges, User.ShopData.NumberBuyIAP - purchases), Is.EqualTo(isPaid ? (1, 1) : (0, 0)));
        Host.Reports.Clear();
    }

    [Test]
    public void Where_the_store_fails_the_buyer_hears_so_and_can_try_again()
    {
        BrokenStore store = new(Store) { IsShut = true };
        LocalBackend.Current.Replace(store);
        Ask(Gems);
        Ask(Gems);
        Assert.That(_answers.ConvertAll(answer => answer.IsPaid), Is.EqualTo([false, false]));
        Assert.That((store.Asked, SceneManager.Instance.IsShowLoading()), Is.EqualTo((2, false)));
        Assert.That(Host.Reports.RemoveAll(report => report.What.Contains("The till is stuck")), Is.EqualTo(2));
    }

    [Test]
    public void A_sale_that_the_store_fails_to_close_is_closed_later_and_asks_nobody_for_money_again()
    {
        BrokenStore store = new(Store) { KeepsSalesOpen = true };
        LocalBackend.Current.Replace(store);
        Ask(Gems);
        Press("yes");
        AwaitAnswer(() => _answers.Count > 0);
        Assert.That((_answers.Single().IsPaid, SceneManager.Instance.IsShowLoading()), Is.EqualTo((true, false)));
        ExpectReport("The till is stuck");

        store.KeepsSalesOpen = false;
        IAPManager.Instance.Init();
        Player.Step(1);
        Assert.That(Player.Sees("yes"), Is.False);
        Assert.That(_answers, Has.Count.EqualTo(1));
        Assert.That(Charges, Is.EqualTo(1));
        Assert.That(Backend.Get<LocalDatabase>().Below(LocalStore.Purchases).Values, Has.None.StartsWith(LocalStore.Paid));
    }

    [TestCase("a player", "anonymous")]
    [TestCase("a tester", "3")]
    [TestCase("a guest", null)]
    public void The_log_of_purchases_tells_who_bought_and_leaves_testers_out(string buyer, string? provider)
    {
        GameClient.Instance.isFakeUser = buyer == "a tester";
        GameClient.Instance.fakeAuthProvider = 3;
        if (buyer != "a guest")
        {
            SignIn();
            FirebaseRDB.Instance.UpdateUserData();
        }

        Ask(Gems);
        Player.Screen.Tap("yes");
        AwaitAnswer(() => _answers.Count > 0);
        Player.Step(1);

        var server = Backend.Get<LocalDatabase>();
        var id = Auth.Instance.GetUserId();
        var buyers = server.Below(FirebaseRDB.PurchaseLog).Where(it => it.Key.EndsWith("/uid")).Select(it => it.Value);
        Assert.That(buyers, Is.EqualTo(buyer switch { "a player" => [id], "a guest" => [Host.Name], _ => Array.Empty<string>() }));
        Assert.That(server.Find($"{FirebaseRDB.Players}/{id}/provider"), Is.EqualTo(provider));
        if (buyer == "a tester")
            ExpectReport("Ignore log transaction");
    }

    /// <summary>The order's id is in a text inside a text of the receipt. Receipts in another format can't be logged with it.</summary>
    [TestCase("", "bought-1")]
    [TestCase("""{"Payload":"{\"json\":\"{\\\"orderId\\\":\\\"GPA-7\\\"}\"}"}""", "GPA-7")]
    [TestCase("""{"Payload":"{}"}""", null)]
    [TestCase("""{"Payload":{"json":{}}}""", null)]
    [TestCase("thanks!", null)]
    public void The_log_of_purchases_tells_the_order_and_what_the_store_said_of_it(string receipt, string? order)
    {
        FirebaseRDB.Instance.LogIAPTransaction(new("bought-1", Gems, "", receipt), IAPManager.Instance.Products[Gems], new("Shards", "4,99 €", 4.99m, "EUR"));
        Player.Step(1);

        var entry = Backend.Get<LocalDatabase>().Below(FirebaseRDB.PurchaseLog).ToDictionary(it => it.Key.Split('/', 3)[^1], it => it.Value);
        Assert.That(entry.GetValueOrDefault("orderId"), Is.EqualTo(order));
        if (order == null)
            return;

        Assert.That(entry.Keys, Is.EquivalentTo(["create-time", "uid", "orderId", "data/transaction_id", "data/receipt", "data/version", "data/product_definition", "data/product_metadata"]));
        Assert.That(entry["data/transaction_id"], Is.EqualTo("bought-1"));
        Assert.That(entry["data/receipt"], Is.EqualTo(receipt));
        Assert.That(entry["data/product_metadata"], Does.Contain("4.99").And.Contains("EUR"));
    }

    [Test]
    public void What_the_player_has_is_not_sold_to_him_and_nobody_is_asked_for_money()
    {
        RewardUtils.AddData(new BaseItem((int)UnlockTowerPurpleType.Mage, 1, ItemType.UnlockTowerPurple), isSaveData: true, "test");

        Ask(Tower);

        Assert.That(_answers.Single().IsPaid, Is.False);
        Assert.That(Player.Sees("yes"), Is.False);
        ExpectReport(Tower);
    }

    [TestCase("lampway.bundle.drover", "lampway.hero.gale", ItemType.Hero)]
    [TestCase("lampway.towers.all", Tower, ItemType.UnlockTowerPurple, Description = "sold only for money")]
    public void What_came_another_way_before_the_payment_is_made_up_for(string product, string other, ItemType kind)
    {
        User.InfoData.GetHeroItem((int)HeroType.Gale)!.SetUnlock(false);
        var offer = IAPManager.Instance.Products[product];
        var promised = offer.GetGifts();
        var alone = IAPManager.Instance.Products[other];
        var gems = kind == ItemType.Hero ? alone.GetSpentItem().Quantity : (int)MathF.Round(alone.MoneyPrice * 100);
        IAPManager.Grant(alone);

        var goods = IAPManager.Grant(offer);

        Assert.That(goods.Count(item => item.ItemType == kind), Is.EqualTo(promised.Count(item => item.ItemType == kind) - 1));
        Assert.That(goods.Where(item => item.ItemType == ItemType.Ruby).Select(item => item.Quantity), Does.Contain(gems));
    }

    [TestCase("lampway.bundle.choice", "")]
    [TestCase("lampway.bundle.choice", "{")]
    [TestCase("lampway.flash.market", "[]")]
    public void A_payment_whose_picks_are_lost_still_brings_what_was_promised(string product, string noted)
    {
        World.Settings.Set(PlayerPrefsConstants.PAID_PICKS + product, noted);
        foreach (var hero in User.InfoData.Heroes)
            hero.SetUnlock(hero.Id < (int)HeroType.Gale);
        var offer = (BundleItemData)IAPManager.Instance.Products[product];
        var promised = offer.GetRawGiftsItemsData().Sum(gift => gift.ItemType == ItemType.HeroSelectedSpecial ? gift.Quantity : 1);

        Assert.That(IAPManager.Grant(offer), Has.Count.EqualTo(promised));
        Host.Reports.Clear();
    }

    [Test]
    public void One_payment_that_takes_long_holds_up_no_other()
    {
        Store.PaymentSeconds = 300;
        Ask("lampway.crystals.shards");
        Player.Screen.Tap("yes");
        Player.Step(32);
        SceneManager.Instance.CloseAllPopUp();
        Settle();

        Store.PaymentSeconds = .5f;
        Ask(Gems);
        Player.Screen.Tap("yes");
        Player.Step(1);
        AwaitAnswer(() => _answers.Count > 0);
        Assert.That(SceneManager.Instance.IsShowLoading(), Is.False);
    }

    [Test]
    public void What_was_paid_late_can_be_bought_again()
    {
        Store.PaymentSeconds = 40;
        Ask(Gems);
        Player.Screen.Tap("yes");
        Player.Step(41);
        AwaitAnswer(() => _answers.Count > 0);
        Do(Scenes.CloseAllPopUp);

        Ask(Gems);
        Assert.That(Player.Sees("yes"), Player.Describe);
    }

    /// <summary>Before the payment is confirmed, the buyer signs out and somebody else plays.</summary>
    [Test]
    public void A_payment_that_takes_long_waits_for_the_account_that_paid()
    {
        User.UserInfoData.name = "Mira";
        SignIn();
        var buyer = Auth.Instance.GetUserId();
        var gems = User.MoneyData.Ruby;
        Store.PaymentSeconds = 40;
        Ask(Gems);
        Player.Screen.Tap("yes");
        Player.Step(31);
        SignOut();

        SignInAs("newPlayer");
        User.UserInfoData.name = "Tom";   // otherwise the map asks for a name as soon as the account is on the disk
        User.InfoData.Maps.ForEach(map => map.Star = 3);
        var othersGems = User.MoneyData.Ruby;
        Player.Step(10);
        ComeToMap();
        Assert.That((Charges, User.MoneyData.Ruby), Is.EqualTo((1, othersGems)));

        Store.PaymentSeconds = .5f;
        Ask(Gems);
        Player.Screen.Tap("yes");
        AwaitAnswer(() => _answers.Count > 0);
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(othersGems + 100), "The second player should get what they pay for");
        SignOut();

        SignInAs("accountrow");
        Assert.That((Auth.Instance.GetUserId(), User.MoneyData.Ruby), Is.EqualTo((buyer, gems)));
        ComeToMap();
        Assert.That((User.MoneyData.Ruby, Player.Find<NotifyPopupScene>().lbText.text), Is.EqualTo((gems + 100, "Restore success: Pinch of Gems")));
        Do(Scenes.CloseAllPopUp);
        Do(Player.Find<WorldMapScene>().CheckAndShowRewardPopup);
        Assert.That(Front, Is.Not.EqualTo(SceneNameConstants.NOTIFY_POPUP), "The message about the late payment should come only once");
    }

    /// <summary>The player has also played on another machine, and hasn't decided yet which progress to keep.</summary>
    [Test]
    public void What_the_player_pays_for_stays_with_the_progress_that_he_chooses()
    {
        SignIn();
        var elsewhere = StringCompressor.CompressString(User.GetDataCloud());
        var gems = User.MoneyData.Ruby;
        RewardUtils.AddData(new BaseItem(0, 1, ItemType.Ruby), isSaveData: true, "test");
        BackUp();
        Store.PaymentSeconds = 40;
        Ask(Gems);
        Player.Screen.Tap("yes");
        Player.Step(31);

        Backup = elsewhere;
        RestoreController.Instance.LookElsewhere();
        Player.Step(10);
        ComeToMap();
        Press("close");   // postpones the decision
        Ask("lampway.crystals.shards");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.BACKUP_COMPARE));
        Assert.That((Charges, User.MoneyData.Ruby), Is.EqualTo((1, gems + 1)));

        Press("backup/choose");
        AwaitAnswer(() => User.MoneyData.Ruby == gems);
        Player.Step(4);
        ComeToMap();
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems + 100));
    }

    /// <summary>The player has since played only on another machine. Outside a battle, that progress would be loaded without asking.</summary>
    [Test]
    public void A_price_that_he_presses_over_a_battle_ends_no_battle()
    {
        SignIn();
        BackUp();
        var gems = User.MoneyData.Ruby++;
        var elsewhere = StringCompressor.CompressString(User.GetDataCloud());
        Backend.Get<LocalBackups>().Write(new(LocalBackups.Format, Auth.Instance.GetUserId(), (long)World.Clock.Utc + 1, elsewhere, [], KnownBackups.Past)).Wait();
        User.MoneyData.Ruby = gems;
        StartGameData.Reset();
        Do(() => GamePlayUtils.PlayGame(canShowLoading: false));
        Player.StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.GAME_PLAY), atMost: 5);
        var user = User;
        Do(() => SceneUtils.GoToShop());
        Player.Step(1);

        Ask(Gems);
        Press("close");
        Ask(Gems);
        Press("device/choose");
        Press("yes");
        AwaitAnswer(() => _answers.Count > 1);
        Assert.That((Charges, User.MoneyData.Ruby, Scenes.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY), User), Is.EqualTo((1, gems + 100, true, user)));
    }

    [Test]
    public void Who_has_to_say_first_with_which_progress_he_plays_on_neednt_press_the_price_again()
    {
        SignIn();
        Backup = StringCompressor.CompressString(User.GetDataCloud());
        var gems = User.MoneyData.Ruby;
        RewardUtils.AddData(new BaseItem(0, 1, ItemType.Ruby), isSaveData: true, "test");
        Do(() => SceneUtils.GoToShop());
        Player.Step(1);

        Ask(Gems);
        Press("close");
        Assert.That(Front, Is.Not.EqualTo(SceneNameConstants.REQUIRE_POPUP), "Nothing should be bought, because the player has gone back");
        Ask(Gems);
        Press("device/choose");
        Press("yes");
        AwaitAnswer(() => _answers.Count > 1);
        Assert.That((Charges, User.MoneyData.Ruby), Is.EqualTo((1, gems + 101)));
    }

    [TestCase("4,99 €", ExpectedResult = "4,99 €")]
    [TestCase("$0.01", ExpectedResult = "$0.99")]
    [TestCase("", ExpectedResult = "$0.99")]
    public string A_price_that_the_store_doesnt_know_is_that_of_the_table(string answer)
    {
        IAPManager.Instance.OnInitialized(new Dictionary<string, StoreProduct> { [Gems] = new("", answer, Price: 0, "") });
        return IAPManager.Instance.Products[Gems].GetPrice();
    }

    /// <summary>A remote setting has replaced the table while the popup with the old offer is still open.</summary>
    [Test]
    public void Nobody_pays_for_what_the_shop_has_replaced_meanwhile()
    {
        var bundle = (SaleBundleItemData)IAPManager.Instance.Products["lampway.bundle.journeyman"];
        SceneManager.Instance.PopUp(SceneNameConstants.SHOP_PACKAGE_BUNDLE, new ShopOffer(bundle, "", null!, "shop/value"));
        Settle();
        DataStorage.Instance.ReadABTestShop();
        Player.Screen.Tap("price");
        Settle();

        Assert.That(Player.Sees("yes"), Is.False);
    }

    /// <summary>Buys each product with a new profile, and chooses one of the gifts wherever there is a choice.</summary>
    [Test]
    public void Every_product_gives_something_and_is_sold_as_often_as_it_may()
    {
        EventService.Instance.SetData(new()
        {
            eventConfig = DataUtils.GetEnumValues<EventType>().ToDictionary(type => (int)type, _ => new EventOnlineData { isLive = true, startTime = -1 }),
        });
        foreach (var (id, offer) in IAPManager.Instance.Products)
        {
            AutoSaveData.Instance!.ClearStack();
            World.Settings.DeleteAll();
            User.LoadData();
            User.ShopData.SetHeroIdSelectedSpecialbundle([4, 5]);
            var contents = offer is BundleItemData bundle ? bundle.GetRawGiftsItemsData() : offer.gifts;
            foreach (var (place, _) in contents.Index().Where(gift => RewardUtils.IsCustomSelected(gift.Item)))
                User.ShopData.SetItemSelected(DataUtils.GetKeySelected(offer, place), new RuneItem(RuneType.Armor, star: 4));

            var isPlan = offer is PlanItemData || offer.ItemType is ItemType.MemberShip or ItemType.BlackFridayInvestNormal or ItemType.BlackFridayInvestPremium;
            var isForEver = offer.IsConsumable && !isPlan;
            var times = isForEver ? 2 : Math.Max(1, Math.Max(offer.LimitTotalNumber, offer.LimitNumberInDay));
            for (var time = 0; time < times; time++)
            {
                Assert.That(IAPManager.CanBuy(offer), $"{id}, time {time}");
                var goods = IAPManager.Grant(offer);
                Assert.That(goods.Count > 0 || offer.ItemType == ItemType.Growth, id);
                Assert.That(goods, Has.None.Matches<BaseItem>(item => item!.Quantity < 1), id);
            }
            Assert.That(User.ShopData.CheckItemPurchased(id), id);
            Assert.That(User.ShopData.GetItemSelected(DataUtils.GetKeySelected(offer, 0)), Is.Null, id);
            Assert.That(IAPManager.CanBuy(offer), Is.EqualTo(isForEver), id);
        }
    }

    /// <summary>Keeps the disk's state of every tick while the player buys gems, opens a chest and watches a video, and starts the game from each.</summary>
    [Test]
    public void A_game_that_is_killed_in_the_shop_owes_nothing_at_the_next_start_and_gives_nothing_twice()
    {
        RewardUtils.AddData(new BaseItem(0, 1000, ItemType.Ruby), isSaveData: true, "test");
        User.Accessories.RuneData.LimitNumber = LockScene.Instance.LimitMaxInventory;
        User.ShopData.MemebershipData.InitData();   // members get the reward without watching
        World.Settings.Save();

        var left = new List<(string Ledger, string Profile)>();
        var settled = new List<Possessions> { Owned };
        Do("yes", () => Ask(Gems));
        var onItsWay = left[^1].Ledger.Replace("\"finished ", "\"paid ");
        left.AddRange([(onItsWay, left[0].Profile), (onItsWay, left[^1].Profile)]);   // also before the goods were saved, and before the store knew
        Do("big/open", () => SceneManager.Instance.PopUp(SceneNameConstants.SHOP, ShopPlace.Runes));
        Do("rewardBtn", () => SceneManager.Instance.PopUp(SceneNameConstants.REWARD_VIDEO));
        Assert.That(settled.Distinct().Count(), Is.EqualTo(4));

        foreach (var (ledger, profile) in left.Distinct())
        {
            EndGame();
            Ledger = ledger;
            File.WriteAllText(SettingsFile, profile);
            for (var start = 1; start <= 2; start++)
            {
                StartFromDisk();
                Player.Step(.5f);
                Assert.That(settled, Does.Contain(Owned), $"at start {start}");
            }
        }

        void Do(string button, Action open)
        {
            SceneManager.Instance.CloseAllPopUp();
            open();
            Settle();
            var before = Owned;
            Player.Screen.Tap(button);
            for (var ticks = 0; Owned == before; ticks++)
            {
                Assert.That(ticks, Is.LessThan(900), $"{button} changes nothing");
                Leave();
            }
            for (var tick = 0; tick < 30; tick++)
                Leave();
            settled.Add(Owned);
        }

        void Leave()
        {
            Tick();
            AwaitDisk();
            var files = (Ledger, File.ReadAllText(SettingsFile));
            if (left.LastOrDefault() != files)
                left.Add(files);
        }
    }

    /// <summary>If the power fails while the disk can't be written, goods would be lost that the store already considers delivered.</summary>
    [Test]
    public void The_store_hears_that_a_purchase_is_finished_only_once_the_goods_are_on_the_disk()
    {
        var gems = User.MoneyData.Ruby;
        AwaitDisk();
        using (new RefusingDisk(Folder))
        {
            Ask(Gems);
            Player.Screen.Tap("yes");
            AwaitAnswer(() => _answers.Count > 0);
            EndGame();
        }
        StartFromDisk();
        Player.Step(1);

        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems + 100));
        ExpectReport("Can't write");
    }

    [Test]
    public void The_goods_are_never_on_the_disk_without_their_receipt()
    {
        World.Settings.Save();
        var gems = User.MoneyData.Ruby;
        var receipts = Stored(PlayerPrefsConstants.GRANTED_PURCHASES);
        List<(bool HasGoods, bool HasReceipt)> written = [];
        World.Settings.Writing += () => written.Add(((double)JObject.Parse(Stored(PlayerPrefsConstants.MONEY))["g"]! > gems, Stored(PlayerPrefsConstants.GRANTED_PURCHASES) != receipts));
        Ask(Gems);
        Player.Screen.Tap("yes");
        AwaitAnswer(() => _answers.Count > 0);

        Assert.That(written, Does.Contain((true, true)));
        Assert.That(written.Where(it => it.HasGoods != it.HasReceipt), Is.Empty);
    }

    static Possessions Owned => new(User.MoneyData.Ruby, User.MoneyData.Topaz, User.MoneyData.RuneKey, User.MoneyData.Mileage,
        Runes: User.Accessories.RuneData.GetNumberRunes() + User.ShopData.OpenRuneReward.Count, User.Daily.Ads.NumberRewardVideo, User.ShopData.NumberBuyIAP);

    void ComeToMap()
    {
        Do(() => Scenes.GoHome());
        Player.Step(1);
        Settle();
    }

    void SignOut()
    {
        Scenes.CloseAllPopUp();
        Do(() => Scenes.PopUpOnce(SceneNameConstants.BACKUP_RESTORE_POPUP));
        Press("btnLogout");
        Press("yes");
        AwaitAnswer(() => !Auth.IsUserLoggedIn);
        Settle();
    }

    void SignInAs(string answer)
    {
        Auth.Instance.SignInGoogle(RestoreController.Instance.OfferBackup);
        AwaitAnswer(() => Player.Sees(answer));
        Press(answer);
        AwaitAnswer(() => Auth.IsUserLoggedIn && !RestoreController.Instance.IsUnderWay);
        Player.Step(3);
    }

    void Ask(string product)
    {
        ShopService.Instance.Buy(IAPManager.Instance.Products[product], (isPaid, goods) => _answers.Add((isPaid, goods)));
        Settle();
    }

    sealed class BrokenStore(IStore store) : IStore
    {
        public int Asked;
        public bool IsShut, KeepsSalesOpen;

        public bool IsOpen => store.IsOpen;
        public bool IsTest => store.IsTest;

        public void Start(IReadOnlyDictionary<string, float> products, IStoreListener listener) => store.Start(products, listener);
        public void Deliver() => store.Deliver();

        public void Finish(StorePurchase purchase)
        {
            FailIf(KeepsSalesOpen);
            store.Finish(purchase);
        }

        public void Buy(string productId)
        {
            Asked++;
            FailIf(IsShut);
            store.Buy(productId);
        }

        static void FailIf(bool isStuck)
        {
            if (isStuck)
                throw new InvalidOperationException("The till is stuck");
        }
    }

    readonly record struct Possessions(double Gems, double Crystals, double Keys, double Stamps, int Runes, int VideosLeft, int Purchases);
}
