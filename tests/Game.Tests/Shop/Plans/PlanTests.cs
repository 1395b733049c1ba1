namespace Lampway.Tests;

/// <summary>Tests that a plan gives everything that it promises, and each part only once.</summary>
public class PlanTests : CalendarTest
{
    const string Popup = SceneNameConstants.SHOP_MONTHLY_PACKAGE_BUNDLE;

    static ShopData Shop => User.ShopData;
    static PlanItemData Plan(int place) => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).ElementAt(place);
    int OpenTab => World.First<ShopMonthlyPackageScene>()!.ShopTabbar.activeIndex;

    static int[] ClaimAll(PlanItemData plan) => [.. Enumerable.Range(0, plan.NumberOfPayments).Where(plan.Claim)];

    [Test]
    public void A_savings_plan_pays_to_the_last_gem_over_its_days_and_then_begins_anew()
    {
        var loader = DataStorage.Instance.GetDataLoader<SubscriptionBundleDataLoader>()!;
        loader.subscriptionBundle = new("test.csv", "item_id,quantity,type,day_number_receive,product_id\n0,1,Invest,3,plan\n0,300,Ruby\n0,100,Ruby");
        loader.LoadData();
        var plan = Plan(0);
        for (var purchase = 1; purchase <= 2; purchase++)
        {
            Assert.That(IAPManager.CanBuy(plan));
            IAPManager.Grant(plan);
            var gems = User.MoneyData.Ruby;

            Assert.That(ClaimAll(plan), Is.EqualTo([0]), $"purchase {purchase}");
            Assert.That(ClaimAll(plan), Is.Empty, $"purchase {purchase}, a second time");
            NextDay();
            NextDay();
            Assert.That(IAPManager.CanBuy(plan), Is.False, "A plan that still runs shouldn't be sold");
            Assert.That(ClaimAll(plan), Is.EqualTo([1, 2]), "A day that wasn't claimed should wait");
            NextDay();
            Assert.That(ClaimAll(plan), Is.Empty, $"purchase {purchase}");
            Assert.That(Shop.InvestSmall.CheckCanClaim(), Is.False, $"purchase {purchase}");
            Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(100));
        }
    }

    [Test]
    public void A_payment_that_finds_the_plan_running_pays_out_what_is_left_of_it()
    {
        var plan = (InvestItemData)Plan(0);
        IAPManager.Grant(plan);
        plan.Claim(0);
        var gems = User.MoneyData.Ruby;
        IAPManager.Grant(plan);

        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(plan.Gifts[0].Quantity + plan.Gifts[1].Quantity - plan.GiftsOf(0)[0].Quantity));
        Assert.That((Shop.InvestSmall.currentDay, plan.IsDue(0)), Is.EqualTo((1, true)));
    }

    [Test]
    public void The_road_plan_pays_once_for_good_for_each_map_whenever_it_was_won()
    {
        var plan = Plan(2);
        WinMaps(3);
        User.InfoData.GetMap(1)!.Star = 1;
        IAPManager.Grant(plan);
        var gems = User.MoneyData.Ruby;
        var crystals = User.MoneyData.Topaz;
        Assert.That(ClaimAll(plan), Is.EqualTo([0, 1, 2]));

        for (var map = 1; map <= plan.NumberOfPayments; map++)
        {
            StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, map);
            EventManager.OnCompleteMap(map, star: 1);
        }
        Reload();
        QuestManager.Instance.ReadQuestData();
        Assert.That(ClaimAll(plan), Is.EqualTo(Enumerable.Range(3, plan.NumberOfPayments - 3)));
        foreach (var years in new[] { -50, 150 })
        {
            Sleep(years * 365L * Day);
            StartAgain();
            QuestManager.Instance.ReadQuestData();
            Assert.That(ClaimAll(Plan(2)), Is.Empty);
        }

        Assert.That((User.MoneyData.Ruby - gems, User.MoneyData.Topaz - crystals), Is.EqualTo((plan.Gifts[0].Quantity, plan.Gifts[1].Quantity)));
    }

    [Test]
    public void Each_day_that_is_claimed_shows_what_it_brought()
    {
        const int Days = 8;
        ComeHome();
        Shop.InvestBig.Begin();
        Shop.InvestBig.currentDay = Days;
        Open(1);
        var gems = User.MoneyData.Ruby;
        Assert.That(Player.Find<BadgeUI>("bigTab/badge").IsShown);

        for (var day = 1; day <= Days; day++)
        {
            Press("claim");
            Assert.That(Front, Is.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP));
            Press("ok");
        }

        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(Days * Plan(1).GiftsOf(0)[0].Quantity));
        Assert.That(Player.Sees("claim"), Is.False);
        Assert.That(Player.Find<BadgeUI>("bigTab/badge").IsShown, Is.False);
        Open(1);
        Assert.That(Player.Find<PlanUI>().payments.ScrollView.GetIndexCurrent(), Is.Zero, "The list should begin with the first day");
    }

    [Test]
    public void The_popup_opens_on_the_plan_that_is_asked_for_and_from_the_shop_also_when_it_runs()
    {
        ComeHome();
        Shop.InvestBig.Begin();
        Assert.That(Open(2), Is.EqualTo(2));
        Assert.That(Open(null), Is.Zero);
        Assert.That(new[] { "smallTab", "bigTab" }.Select(tab => Player.Find<Text>($"{tab}/nameTab").text), Has.All.EqualTo("30 days"));

        Scenes.CloseAllPopUp();
        SceneUtils.GoToShop(ShopPlace.Plans);
        Settle();
        List<ShopItemUI> cards = [];
        World.First<ContentShelf>()!.Node.GetAll(cards);
        cards[1].OnClickBtnBuy();
        Settle();
        Assert.That((Scenes.GetCurrentScreen(), OpenTab), Is.EqualTo((Popup, 1)));
    }

    [Test]
    public void Without_a_store_a_paid_plan_goes_on_paying_and_no_other_is_shown()
    {
        WinMaps();
        IAPManager.Grant(Plan(1));
        Backend.Get<LocalStore>().IsOpen = false;
        Do(() => Scenes.PopUp(Popup));

        Assert.That(World.First<ShopMonthlyPackageScene>()!.ShopTabbar.Tabs.Select(tab => tab.index), Is.EqualTo([1]));
        Press("claim");
        Assert.That(Plan(1).IsClaimed(0));
    }

    [Test]
    public void While_the_market_is_open_the_savings_plans_are_bought_from_it()
    {
        ComeHome();
        FetchRemoteSettings();   // loaded first, because they bring their own schedule of feasts
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.BlackFriday] = new() { isLive = true, startTime = -1 } } });
        Open(1);
        var marketPrice = Player.Find<PlanUI>().price.caption.text;

        EventService.Instance.SetData(new());
        Player.Screen.Tap("price");
        Settle();
        Assert.That(Player.Sees("yes"), Is.False, "Nothing should be sold at the price of a market that has closed");
        Assert.That(Player.Find<PlanUI>().price.caption.text, Is.Not.EqualTo(marketPrice), "The price should change when the market has closed");
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.BlackFriday] = new() { isLive = true, startTime = -1 } } });
        Open(1);

        Player.Screen.Tap("price");
        Settle();
        Player.Screen.Tap("yes");
        Player.StepUntil(() => Shop.InvestBig.CheckInvestOpen(), atMost: 3);
        Settle();

        Assert.That(Shop.CheckItemPurchased("lampway.market.bigsavings"));
        Assert.That(IAPManager.CanBuy(Plan(1)), Is.False);
        Assert.That(IAPManager.CanBuy(Plan(0)));
        Assert.That(Player.Sees("price"), Is.False);
    }

    [Test]
    public void On_its_card_a_plan_costs_what_the_market_asks_and_is_worth_what_it_always_is()
    {
        ComeHome();
        (string Price, string Worth) Read()
        {
            Do(() => SceneUtils.GoToShop(ShopPlace.Plans));
            var card = Player.Find<ShopItemUI>("bundlecard");
            return (card.price.caption.text, card.lbPercent!.text);
        }

        var usual = Read();
        Do(Scenes.CloseAllPopUp);
        FetchRemoteSettings();
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.BlackFriday] = new() { isLive = true, startTime = -1 } } });

        var (price, worth) = Read();
        Assert.That(price, Is.Not.EqualTo(usual.Price));
        Assert.That(worth, Is.EqualTo(usual.Worth));

        Do(() => Scenes.AddScreen(SceneNameConstants.BlackFridayScene));
        List<UIBlackFridayItem> offers = [];
        World.First<EventOffers>()!.Node.GetAll(offers);
        Assert.That(offers[^1].lbPercent!.text, Is.EqualTo($"−{Plan(1).OnSale.Bonus}%"), "The market should show the same discount as the plan");
    }

    [Test]
    public void The_older_savings_plan_runs_for_as_long_as_was_paid_for()
    {
        const string Product = "lampway.plan.test";
        ComeHome();
        var loader = DataStorage.Instance.GetDataLoader<SubscriptionBundleDataLoader>()!;
        loader.shopInvest = new("test.csv", $"id,quantity,type,price,product_id\n0,30,Invest,4.99,{Product}");
        loader.LoadData();
        DataStorage.Instance.ReadIAPData();
        Do(() => Scenes.PopUp(nameof(RequireBuyInvestScene)));
        Assert.That(Player.Sees("testNote"), "The popup should say that nothing is charged");

        Backend.Get<LocalStore>().RefusesPayment = true;
        Buy();
        Assert.That(Shop.NumberInvestRemain, Is.Zero);
        Backend.Get<LocalStore>().RefusesPayment = false;
        Buy();
        Reload();
        Assert.That((Shop.NumberInvestRemain, Shop.InvestSmall.CheckInvestOpen()), Is.EqualTo((30, false)));
        Press("price");
        Assert.That(Player.Sees("yes"), Is.False, "A plan that still runs shouldn't be sold");

        Do(Scenes.CloseAllPopUp);
        for (var delivery = 1; delivery <= 2; delivery++)
            IAPManager.Instance.ProcessPurchase(new StorePurchase("late", Product, ""));
        Assert.That(Shop.NumberInvestRemain, Is.EqualTo(60));
        Do(() => IAPManager.Instance.ShowEarlier());
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo("Restore success: Treasure Month"));

        void Buy()
        {
            Press("price");
            Press("yes");
            Player.Step(1);
            Settle();
        }
    }

    /// <summary>Opens the popup with this data, and returns the number of the tab that it shows.</summary>
    int Open(object? data)
    {
        Scenes.CloseAllPopUp();
        Scenes.PopUp(Popup, data);
        Settle();
        return OpenTab;
    }

    void ComeHome()
    {
        UsualPlayer.GrowUpTo(map: 10);
        ComeToQuietMap();
    }
}
