namespace Lampway.Tests;

public class PriceButtonTests : MarketTest
{
    int _presses;

    PriceButton Buy => Player.Find<PriceButton>("buy");

    [SetUp]
    public void Listen()
    {
        _presses = 0;
        Buy.onClick += () => _presses++;
        User.MoneyData.Ruby = 300;
        User.MoneyData.Topaz = 50;
    }

    [Test]
    public void Two_quick_presses_buy_once_and_the_next_one_again()
    {
        Buy.onClick += () => RewardUtils.Buy(Cost(100), [new BaseItem(0, 1, ItemType.RuneKey)], "test");
        Buy.Show(Cost(100));

        Player.Screen.Tap("buy", times: 2);
        Assert.That(TextOf("gems/amount"), Is.EqualTo("200"));

        Player.Step(1);
        Player.Screen.Tap("buy");
        Assert.That(TextOf("gems/amount"), Is.EqualTo("100"));
    }

    [TestCase(301, 50, ShopPlace.Gems)]
    [TestCase(300, 51, ShopPlace.Crystals)]
    public void Who_lacks_one_of_the_currencies_is_asked_once_whether_to_buy_more(int gems, int crystals, ShopPlace place)
    {
        Buy.Show(Cost(gems), new BaseItem(0, crystals, ItemType.Topaz));

        Player.Find<Button>("buy").Click();
        Player.Find<Button>("buy").Click();
        Player.Screen.Tap("yes");

        Assert.That((ShopOpenedAt(), _presses, Player.Sees("yes")), Is.EqualTo((place, 0, false)));
    }

    [Test]
    public void An_amount_is_marked_for_as_long_as_the_player_lacks_it()
    {
        Buy.Show(Cost(-300));
        Assert.That(TextOf("buy/amount"), Is.EqualTo("300"));

        Give(ItemType.Ruby, -1);
        Assert.That(TextOf("buy/amount"), Does.Match("^<color=.+>300</color>$"));

        Give(ItemType.Ruby, 1);
        Assert.That(TextOf("buy/amount"), Is.EqualTo("300"));
    }

    [TestCase("4.99,lampway.test,Ruby", "$4.99")]
    [TestCase("250,,Topaz", "250")]
    [TestCase("0,,Ruby", "Free")]
    public void An_offer_of_the_shop_shows_its_price_be_it_money_a_currency_or_nothing(string offer, string shown)
    {
        Buy.Show(Cost(20), Cost(30));
        Buy.Show(CSVReader.ReadAndParseData(new TextFile("offers.csv", $"price,product_id,spent_type\n{offer}"), row => new ShopItemData(row))[0]);
        Give(ItemType.Topaz, 500);

        Player.Screen.Tap("buy");

        List<Text> texts = [];
        Buy.Node.GetAll(texts);
        Assert.That((texts.Single().text, _presses), Is.EqualTo((shown, 1)));
    }

    static BaseItem Cost(int gems) => new(0, gems, ItemType.Ruby);
}
