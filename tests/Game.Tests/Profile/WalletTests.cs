namespace Lampway.Tests;

public class WalletTests : ProfileTest
{
    static Money Wallet => User.MoneyData;
    static AnalyticsData Totals => User.AnalyticData;

    [Test]
    public void Every_change_is_announced_and_counted_and_spending_has_its_event()
    {
        Load(("money", "{'g':100,'0':200,'1':10,'2':true}"));
        User.RefreshData();
        AutoSaveData.Instance!.CheckAndSaveData();
        List<string> spent = [];
        var notices = 0;
        EventManager.OnSpentGem += gems => spent.Add($"{gems} gems");
        EventManager.OnSpentCrystal += crystals => spent.Add($"{crystals} crystals");
        EventManager.OnSpentMileage += stamps => spent.Add($"{stamps} stamps");
        NotificationCenter.DefaultCenter.AddObserver(AutoSaveData.Instance, "UpdateResource", _ => notices++);

        Wallet.Ruby = 40;
        Wallet.Topaz = 197.5;
        Wallet.RuneKey = 4;
        Wallet.Mileage = 9;
        Wallet.Ruby = 70;
        Wallet.Topaz = 194;
        Wallet.RuneKey = 5;
        Wallet.Mileage = 2;
        Wallet.SetMileagePoint(1);

        Assert.That(spent, Is.EqualTo(["60 gems", "2 crystals", "4 crystals", "7 stamps"]));
        Assert.That(notices, Is.EqualTo(9));
        Assert.That((Totals.MileageEarned, Totals.MileageUse), Is.EqualTo((9, 7)));
        User.LoadData();
        Assert.That((Totals.RubyEarned, Totals.RubyUse), Is.EqualTo((130, 60)));
        Assert.That((Totals.TopazEarned, Totals.TopazUse), Is.EqualTo((200, 6)));
        Assert.That((Totals.KeyEarned, Totals.KeySpent), Is.EqualTo((11, 6)));
    }

    [Test]
    public void Totals_that_dont_add_up_to_the_balance_begin_anew_from_it()
    {
        Load(("money", "{'g':60,'0':50,'1':-5,'2':true}"), ("analytics_data", "{'0':90,'1':30,'00':90,'01':30,'03':9,'04':1}"));

        User.RefreshData();

        Assert.That((Totals.RubyEarned, Totals.RubyUse), Is.EqualTo((90, 30)));
        Assert.That((Totals.TopazEarned, Totals.TopazUse), Is.EqualTo((50, 0)));
        Assert.That((Totals.KeyEarned, Totals.KeySpent), Is.EqualTo((-5, 0)));
    }

    [Test]
    public void Open_upgrades_tie_up_the_stars_of_their_kind()
    {
        UseTable(LocalDataType.TowerUpgradeStar, "level_0,level_1,level_2\n1,2,9\n4,9,9", row => new UpgradeItemData(row));
        UseTable(LocalDataType.PowerUpUpgradeStar, "level_0\n2", row => new UpgradeItemData(row));
        UseTable(LocalDataType.TowerUpgradePurpleStar, "level_0\n1", row => new UpgradeItemData(row));
        Load(("info", "{'ma':[{'i':1,'s':9},{'i':2,'s':5},{'i':3,'s':2}],'up':[{'i':0,'l':2},{'i':1,'l':1},{'i':2,'l':5}],'po':[{'i':0,'l':1}],'01':[{'i':0,'l':1}]}"));

        User.RefreshData();

        Assert.That((Wallet.StarUpgradeRemain, Wallet.NightmareStarUpgradeRemain, Wallet.HellStarUpgradeRemain), Is.EqualTo((8 - 7, 5 - 2, 3 - 1)));
    }

    [Test]
    public void A_price_of_either_sign_is_compared_with_its_own_balance_in_silence()
    {
        Load(("money", "{'g':1,'0':2,'1':3,'2':true,'3':4}"), ("energy_user_data", "{'00':{'0':6,'2':7,'3':8,'4':9,'5':10}}"),
            ("game_event_data", "{'5':{'00':11},'7':{'00':12},'8':{'00':13}}"));
        Wallet.HellStar = 5;
        ItemType[] kinds =
        [
            ItemType.Ruby, ItemType.Topaz, ItemType.RuneKey, ItemType.Mileage, ItemType.StarHell, ItemType.CampaignEnergy, ItemType.DailyDungeonTopazEnergy,
            ItemType.HalloweenEnergy, ItemType.ChristmasEnergy, ItemType.NewYearEnergy, ItemType.HalloweenCandy, ItemType.ChristmasCurrency, ItemType.NewYearCurrency,
        ];

        foreach (var sign in new[] { 1, -1 })
            Assert.That(kinds.Select(kind => Enumerable.Range(1, 20).Count(price => CanPay(kind, sign * price))), Is.EqualTo(Enumerable.Range(1, 13)));
        Assert.That(CanPay(ItemType.StarNormal, 0), Is.False);
        ExpectReport("[Money] Check can buy not implement: StarNormal");
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Empty);

        static bool CanPay(ItemType kind, int price) => Wallet.CheckCanBuyItem(new BaseItem(0, price, kind));
    }

    [TestCase(ItemType.Ruby, "popup/require_buy_gem")]
    [TestCase(ItemType.Topaz, "popup/require_buy_crystal")]
    [TestCase(ItemType.CampaignEnergy, "popup/not_enough_stamina")]
    public void Who_lacks_what_the_shop_sells_is_asked_whether_to_go_there(ItemType kind, string question)
    {
        var price = new BaseItem(0, 99999, kind);

        Assert.That(Wallet.CheckCanBuyItem(price, isShowNotifyPopup: true), Is.False);
        Settle();

        Assert.That(World.First<RequirePopupScene>()?.lbContent.text,
            Is.EqualTo(LocalizeUtils.GetFormattedText(question, "Energy", 99999, User.EnergyUserData.GetMinutesUntil(price.Quantity))));
    }

    [Test]
    public void Who_lacks_anything_else_is_told_its_price()
    {
        Wallet.CheckCanBuyItem(new BaseItem(0, -999, ItemType.RuneKey), isShowNotifyPopup: true);
        Settle();

        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Does.Contain("999 "));
    }
}
