namespace Lampway.Tests;

public class FeastDataTests : DesignTest
{
    static EventScriptableObject Events => Data.EventData;

    static string Ids(IEnumerable<ShopItemData> offers) => string.Join(' ', offers.Select(offer => offer.Id));

    [Test]
    public void A_bundle_belongs_to_the_period_in_whose_range_its_image_lies()
    {
        var bundles = new LimitedBundleData { table = File("id,image_id", "1,20", "2,9", "3,10", "4,19", "5,0", "6,35") };

        Assert.That(new[] { bundles.Daily, bundles.Weekly, bundles.Monthly }.Select(Ids), Is.EqualTo(["2 5", "3 4", "1 6"]));
    }

    [Test]
    public void The_rows_of_one_floor_make_one_tier_of_the_exchange()
    {
        UseFiles(("design/feasts/test/exchange.csv", "floor,id\n0,7\n0,3\n1,5\n2,1\n2,2"));
        var feast = new FeastData { name = "test" };

        Assert.That(feast.Tiers.Select(tier => Ids(tier.items)), Is.EqualTo(["7 3", "5", "1 2"]));
    }

    [Test]
    public void Each_track_of_a_step_hands_out_its_own_gifts()
    {
        var step = new BattlePassItemData(Rows("wave,free,premium", "3,2_4_Power,0_50_Ruby@0_9_Topaz").FirstRow);

        string HandedOut(List<GiftItem> track)
        {
            track.ForEach(gift => gift.AddListGiftFromBase());
            return string.Join(", ", RewardUtils.GetGifts(track).Select(item => $"{item.Quantity} {item.ItemType} {item.Id}"));
        }

        Assert.That(HandedOut(step.free), Is.EqualTo("4 Power 2"));
        Assert.That(HandedOut(step.premium), Is.EqualTo("50 Ruby 0, 9 Topaz 0"));
    }

    [TestCase("true", "11 12 13")]
    [TestCase("false", "1 2 3")]
    public void The_remote_setting_chooses_the_bundles_that_are_shown_and_sold(string setting, string chosen)
    {
        UseFiles(
            ("design/feasts/limited_bundles.csv", "id,image_id,product_id\n1,0,day\n2,10,week\n3,20,month"),
            ("design/feasts/limited_bundles_b.csv", "id,image_id,product_id\n11,0,day\n12,10,week\n13,20,month"));
        Backend.Get<LocalRemoteSettings>().Values[GameRemoteConfig.EventBundle] = setting;
        StartServices();
        static List<ShopItemData> Shown() => [.. Events.GetBundleDaily(), .. Events.GetBundleWeekly(), .. Events.GetBundleMonthly()];
        Assert.That(Ids(Shown()), Is.EqualTo("1 2 3"), "until the settings arrive");

        Player.Step(1);

        Assert.That(Ids(Shown()), Is.EqualTo(chosen));
        Assert.That(Ids(Shown().Select(offer => IAPManager.Instance.Products[offer.productID])), Is.EqualTo(chosen));
    }
}
