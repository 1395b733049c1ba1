namespace Lampway.Tests;

public class OfferTests : DesignTest
{
    static ShopItemData Offer(string columns, string cells) => new(Rows($"id,{columns}", $"0,{cells}")[0]);

    [TestCase("0.5,", ExpectedResult = 0)]
    [TestCase("1.5,", ExpectedResult = 2)]
    [TestCase("2.5,", ExpectedResult = 2)]
    [TestCase("2.5,40", ExpectedResult = 40)]
    public int Without_an_amount_of_its_own_an_offer_costs_its_rounded_price(string cells) => Offer("price,spent_quantity", cells).GetSpentItem().Quantity;

    [TestCase(15, ExpectedResult = 115)]
    [TestCase(0.5f, ExpectedResult = 100)]
    public int A_bonus_adds_whole_items_only(float percent) => Offer("quantity,bonus", $"100,{percent}").GetOnceGiftBonus().Quantity;

    [TestCase(",0", true, false, false)]
    [TestCase(",30", false, true, true)]
    [TestCase("gem1,0", false, false, false)]
    [TestCase("gem1,30", false, false, true)]
    public void An_offer_with_a_product_is_never_free(string cells, bool isFree, bool isOnlyForItems, bool isForItems)
    {
        var offer = Offer("product_id,spent_quantity", cells);

        Assert.That(offer.CanBuyFree(), Is.EqualTo(isFree));
        Assert.That(offer.CanBuyItem(checkNullProduct: true), Is.EqualTo(isOnlyForItems));
        Assert.That(offer.CanBuyItem(checkNullProduct: false), Is.EqualTo(isForItems));
    }

    [TestCase("4.99,9.99", 50, "$8.99")]
    [TestCase("500,750", 33, "$750")]
    [TestCase("4.99,0", 0, "$4.99")]
    [TestCase("0,9.99", 0, "$0")]
    public void The_earlier_price_gives_the_discount_and_the_crossed_out_text(string prices, int percentOff, string crossedOut)
    {
        var offer = Offer("price,price_previous", prices);

        Assert.That((offer.GetSaleOffPercentDisplay(), offer.GetPreviousLocalPrice()), Is.EqualTo((percentOff, crossedOut)));
    }

    [TestCase("$1,234.56", 2, ExpectedResult = "$2,468.56")]
    [TestCase("99.000 ₫", 20, ExpectedResult = "1.980.000 ₫")]
    [TestCase("5,49 €", 2.5f, ExpectedResult = "12,49 €")]
    [TestCase("¥600", 2, ExpectedResult = "¥1200")]
    public string A_crossed_out_price_is_written_as_the_store_writes(string price, float factor) => DataUtils.ChangeNumberInPrice(price, factor);

    [Test]
    public void A_price_without_a_number_stays_as_it_is()
    {
        Assert.That(DataUtils.ChangeNumberInPrice("free", 2), Is.EqualTo("free"));
        ExpectReport("'free'");
    }

    [Test]
    public void A_hero_shows_his_price_in_money_and_not_that_in_gems() =>
        Assert.That(new ShopUnlockHeroItemData(Rows("id,price,purchase_price,product_id", "3,600,5.99,hero")[0]).GetPrice(), Is.EqualTo("$5.99"));

    [TestCase("0,0_5_Ruby@0_30_Mileage", ExpectedResult = 30)]
    [TestCase("12.9,0_30_Mileage", ExpectedResult = 12)]
    [TestCase("0,0_5_Ruby", ExpectedResult = 0)]
    public int Stamps_stand_in_their_column_or_else_among_the_gifts(string cells) => Offer("vip_point,gifts", cells).GetVipPoint();

    [TestCase(",pack", ExpectedResult = "pack_2")]
    [TestCase("gem1,pack", ExpectedResult = "gem1_2")]
    [TestCase(",", ExpectedResult = "")]
    public string A_choice_is_kept_under_the_product_or_else_the_save_key(string cells) => DataUtils.GetKeySelected(Offer("product_id,key_save", cells), 2);

    [Test]
    public void Each_gift_of_an_event_offer_takes_the_choice_of_its_own_place()
    {
        StartServices();
        var offer = Offer("key_save,gifts", "pack,0_5_Ruby@23_1_CustomItem@23_1_CustomItem");
        BaseUser.Instance.ShopData.SetItemSelected("pack_2", new BaseItem(7, 1, ItemType.Hero));

        Assert.That(offer.CheckAndGetGiftsConfig().Select(gift => (gift.ItemType, gift.Id)), Is.EqualTo([(ItemType.Ruby, 0), (ItemType.Hero, 7)]));
    }
}
