/*
 * Feeds small tables made in memory to the shop's loaders and checks the objects that Data then
 * returns. A test puts its text files into the loader's fields, or passes one to a Read method,
 * and only then lets the loader run, because the tables are parsed at that moment. The helpers
 * number prices and maps by row, so a result tells which row it came from.
 */
using static Lampway.LocalDataType;

namespace Lampway.Tests;

public class ShopLoadingTests : DesignTest
{
    static ShopDataLoader Shop => DataStorage.Instance.GetDataLoader<ShopDataLoader>()!;

    [SetUp]
    public void BeginGame() => StartServices();

    /// <summary>
    /// The price is the row's place counted from 1. For the numbers 0, 5, 5, 5 the rows cost 1, 2,
    /// 3 and 4, so a price of 2 for bundle 5 proves that its first row was used.
    /// </summary>
    static TextFile Bundles(params int[] ids) => File(["item_id,id,quantity,type,price", .. ids.Select((id, row) => $"{id},0,10,Ruby,{row + 1}")]);

    /// <summary>Makes a table in which the first bundle requires map 0, the second map 1 and so on.</summary>
    static TextFile Conditions(params int[] bundles) => File(["item_id,condition_type,condition_value", .. bundles.Select((id, row) => $"{id},PassMap,{row}")]);

    static string MapsAskedIn(LocalDataType table) =>
        string.Join('|', Data.GetAllLocalData<BundleItemData>(table)!.Select(bundle => string.Join(' ', bundle.conditions.Select(it => it.ConditionValue))));

    static List<PlanItemData> Plans(params string[] rows)
    {
        var loader = DataStorage.Instance.GetDataLoader<SubscriptionBundleDataLoader>()!;
        loader.subscriptionBundle = File(["type,item_id,quantity", .. rows]);
        loader.growthQuest = File(
            "item_id,id,count,reward,type,target", "0,0,1,0_5_Ruby,COMPLETE,MAP_CAMPAIGN_ANY", "29,0,1,0_7_Ruby@0_9_Topaz,COMPLETE,MAP_CAMPAIGN_ANY");
        loader.LoadData();
        return Data.GetAllLocalData<PlanItemData>(ShopSubcription)!;
    }

    [Test]
    public void The_rows_of_one_number_make_a_bundle_at_the_price_of_the_first()
    {
        Shop.ReadSaleBundle(Bundles(0, 5, 5, 5));

        var bundle = Data.GetLocalData<SaleBundleItemData>(ShopSaleBundle, 5)!;
        Assert.That(bundle.Id, Is.EqualTo(5));
        Assert.That(bundle.NumberItem, Is.EqualTo(3));
        Assert.That(bundle.price, Is.EqualTo(2));
        Assert.That((bundle.ItemType, bundle.GetItem(0)!.ItemType), Is.EqualTo((ItemType.SaleBundle, ItemType.Ruby)));
        Assert.That(bundle.FindIndexByType(ItemType.Ruby), Is.EqualTo([0, 1, 2]));
        Assert.That(bundle.FindIndexByType(ItemType.Hero), Is.Null);
    }

    [TestCase(ShopSaleBundle, 13, ExpectedResult = true)]
    [TestCase(ShopSaleBundle, 12, ExpectedResult = false)]
    [TestCase(SHOP_SKIN_BUNDLE, 13, ExpectedResult = true)]
    [TestCase(ShopPromotion, 13, ExpectedResult = false)]
    public bool One_place_holds_the_special_bundle(LocalDataType table, int id)
    {
        Shop.saleBundle = Shop.skinBundle = Shop.salePromotion = Bundles([.. Enumerable.Range(0, 14)]);
        Shop.LoadData();

        return Data.GetLocalData<SaleBundleItemData>(table, id) is SaleBundleSpecialItemData;
    }

    [Test]
    public void Conditions_find_their_bundles_by_number_or_by_place()
    {
        Shop.salePromotion = Shop.saleStarterPack = Shop.saleFirstPurchase = Shop.skinBundle = Shop.saleBundleHero = Bundles(0, 1);
        Shop.salePromotionCondition = Shop.saleFirstPurchaseCondition = Shop.skinBundleCondition = Shop.saleBundleCondition = Conditions(1, 7, 1);

        Shop.LoadData();

        // The condition rows ask for maps 0, 1 and 2 and name bundles 1, 7 and 1. Promotions and
        // hero bundles go by number: bundle 1 gets maps 0 and 2, and the row for the absent bundle
        // 7 is dropped. The packs ignore the number: the first row applies to both starter packs,
        // the other rows to both first purchases. Outfits go by place, so the third row has no
        // bundle and is reported.
        Assert.That(new[] { ShopPromotion, ShopHero, BUNDLE_STARTER_PACK, BUNDLE_FIRST_PURCHASE, SHOP_SKIN_BUNDLE }.Select(MapsAskedIn),
            Is.EqualTo(["|0 2", "|0 2", "0|0", "1 2|1 2", "0|1"]));
        ExpectReport("SHOP_SKIN_BUNDLE index: 2");
    }

    [Test]
    public void The_first_row_of_a_plan_is_its_offer_and_the_others_are_its_gifts()
    {
        // The Topaz row has no number and still becomes a gift of plan 1, the plan above it. Plan
        // 2 has no further rows and ends up with an empty list of gifts.
        var plans = Plans("Invest,0,1", "Ruby,0,300", "Ruby,0,3000", "Growth,1,1", "Topaz,,70", "Growth,2,1");

        Assert.That(plans.Select(plan => $"{plan.Id}: {string.Join(' ', plan.Gifts.Select(gift => gift.Quantity))}"), Is.EqualTo(["0: 300 3000", "1: 70", "2: "]));
        Assert.That(((InvestItemData)plans[0]).GetGiftPurchase().Quantity, Is.EqualTo(300));
    }

    [Test]
    public void Only_the_first_growth_plan_gets_the_quests()
    {
        var plans = Plans("Growth,0,1", "Growth,1,1").Cast<GrowthItemData>().ToList();

        // Quests are asked for by their place in the table, so 1 means the second row, although
        // its id is 29. The maximum of 30 below follows from that id and not from the two rows.
        Assert.That(plans[0].GetGiftQuest(1).Select(gift => gift.Quantity), Is.EqualTo([7, 9]));
        Assert.That(plans[0].GetGiftQuest(2).Concat(plans[1].GetGiftQuest(0)), Is.Empty);
        Assert.That(Data.configQuest.MaxNumberGrowthQuest, Is.EqualTo(30));
    }

    [Test]
    public void A_plan_of_no_known_kind_is_left_out_and_the_next_keeps_its_place() =>
        Assert.That(Plans("Enemy,0,1", "InvestBig,1,1", "Ruby,1,5").Select(plan => (plan.Id, plan.Gifts.Count)), Is.EqualTo([(0, 0), (1, 1)]));

    [Test]
    public void Every_hero_is_lettered_in_colours_of_his_own()
    {
        var names = Enum.GetValues<HeroType>().Except([HeroType.None]).Select(hero => Data.GetColor<SaleBundleColor>(ColorType.Salebundle, (int)hero)).ToList();

        Assert.That(names.Select(it => it?.OulineColor), Is.Unique.And.None.Null);
    }
}
