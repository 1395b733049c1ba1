using static Lampway.SpecialItemType;

namespace Lampway.Tests;

public class GiftTests : DesignTest
{
    const string Chances = "item_id,rate_point,id,type,quantity,minimum,maximum";

    /// <summary>Writes items as tables do, and runes also with their stars.</summary>
    public static string Written(IEnumerable<BaseItem> items) =>
        string.Join(' ', items.Select(it => $"{it.Id}_{it.Quantity}_{it.ItemType}{(it is RuneItem rune ? $"*{rune.Star}" : "")}"));

    [SetUp]
    public void DrawOnlyArmourRunes()
    {
        StartServices();
        Data.SetLocalData([new RuneRateTypeItemData(Rows("rune_type_1", "100")[0])], LocalDataType.RUNE_RATE_TYPE_DATA);
    }

    [TestCase(0f, 0)]
    [TestCase(0.3f, 1)]
    [TestCase(0.5f, 2)]
    [TestCase(-1f, 0)]
    public void A_draw_falls_into_the_share_that_the_weights_give(float draw, int id)
    {
        var leaves = Tree("0,1,0,Power,1,1", "0,1,1,Power,1,1", "0,2,2,Power,1,1").ItemsData[0].ItemsData;

        Assert.That(leaves.Select(it => it.ratePercent), Is.EqualTo([0, 0.25f, 0.5f]));
        Assert.That(RandomItemLocalData.GetRandomItem(draw, leaves)!.Id, Is.EqualTo(id));
    }

    [Test]
    public void A_tree_picks_a_group_by_its_first_row_and_then_a_row()
    {
        var tree = Tree("0,1,0,Power,1,1", "0,3,1,Power,1,1", "0,0,2,Power,1,1", "1,1,3,Power,1,1");

        var drawn = Enumerable.Range(0, 4000).SelectMany(_ => tree.GetRandomGift()).ToLookup(it => it.Id);

        Assert.That(Enumerable.Range(0, 4).Select(id => drawn[id].Count()), Is.EqualTo([500, 1500, 0, 2000]).Within(10).Percent);
    }

    [TestCase("0_7_Topaz 0_7_Topaz", "0,1,0,Topaz,2,7", "0,0,0,Ruby,1,1")]
    [TestCase("0_7_Topaz", "0,1,0,Topaz,3,7")]
    [TestCase("0_10_Ruby", "0,1,0,Ruby,1,10,10")]
    [TestCase("", "0,1,0,RandomGem,1,10,10")]
    [TestCase("0_10_Ruby", "0,1,5,RandomGem,1,10,11")]
    [TestCase("0_10_Topaz", "0,1,5,RandomCrystal,1,10,11")]
    [TestCase("0_10_RuneKey", "0,1,5,RandomKey,1,10,11")]
    [TestCase("1_1_Rune*2 1_1_Rune*2", "0,1,1,CustomItem,2")]
    public void A_drawn_row_gives_its_minimum_as_often_as_its_quantity_says_but_a_lone_row_once(string gifts, params string[] rows) =>
        Assert.That(Written(Tree(rows).ItemsData[0].GetRandomGift()), Is.EqualTo(gifts));

    [Test]
    public void An_amount_is_drawn_anew_each_time_and_stays_below_the_maximum() =>
        Assert.That(Tree("0,1,0,Ruby,200,5,10").ItemsData[0].ItemsData[0].Gifts().Select(it => it.Quantity).Distinct(), Is.EquivalentTo([5, 6, 7, 8, 9]));

    [Test]
    public void A_tree_without_weights_says_so_and_gives_its_last_row()
    {
        Assert.That(Written(Tree("0,0,0,Ruby,1,1", "1,0,0,Topaz,1,1").GetRandomGift()), Is.EqualTo("0_1_Topaz"));
        ExpectReport("sum rate point error");
    }

    [TestCase(Rune5Star, 3, "3_1_Rune*5")]
    [TestCase(Rune5Star, -1, "1_1_Rune*5")]
    [TestCase(RandomRune4Star, 2, "1_1_Rune*3 1_1_Rune*3")]
    [TestCase(RandomRune5Star, 1, "1_1_Rune*4")]
    [TestCase(RandomRune6Star, 1, "1_1_Rune*5")]
    [TestCase(Rune4StarPower, 1, "0_1_Rune*4")]
    [TestCase(Rune3Power3Wisdom, 1, "0_1_Rune*5 9_1_Rune*5 0_1_Rune*5 9_1_Rune*5 0_1_Rune*5 9_1_Rune*5")]
    [TestCase(ItemPack, 2, "0_1_Power 1_1_Power 2_1_Power 3_1_Power 4_1_Power 0_1_Power 1_1_Power 2_1_Power 3_1_Power 4_1_Power")]
    [TestCase(ItemPack, int.MinValue, "")]
    [TestCase(SecretChest, 2, "0_7_Topaz 0_7_Topaz")]
    public void A_special_item_turns_into(SpecialItemType kind, int quantity, string gifts)
    {
        Data.SetLocalData([Tree("0,1,0,Topaz,1,7")], LocalDataType.SECRET_CHEST);

        Assert.That(Written(SpecialItem.GetGifts((int)kind, quantity)), Is.EqualTo(gifts));
    }

    [TestCase(ItemPack, SpecialItem.MaxQuantity + 1, "too many")]
    [TestCase(Rune5Star, 10, "no rune of kind 10")]
    [TestCase(SelectedSkin, 1, "Not implement: SelectedSkin")]
    [TestCase(SelectedHero, 1, "Data null")]
    public void A_special_item_that_cannot_be_made_says_why_and_gives_nothing(SpecialItemType kind, int quantity, string why)
    {
        Assert.That(SpecialItem.GetGifts((int)kind, quantity), Is.Empty);
        ExpectReport(why);
    }

    [Test]
    public void A_gift_to_choose_is_what_the_player_chose_for_its_place_in_the_bundle()
    {
        var bundle = new SaleBundleItemData(Rows("product_id", "pack")[0]);
        BaseUser.Instance.ShopData.SetItemSelected("pack_1", new RuneItem(RuneType.Life, star: 4));

        Assert.That(Written(SpecialItem.GetGifts((int)SelectedRune5Star, 1, index: 1, bundle)), Is.EqualTo("7_1_Rune*4"));
        Assert.That(SpecialItem.GetGifts((int)SelectedRune5Star, 1, index: 0, bundle), Is.Empty);
        ExpectReport("Item selected null");
    }

    [TestCase("chosen", "0_5_Ruby 1_1_Rune*2 0_7_Topaz 4_1_Hero", 1)]
    [TestCase("", "0_5_Ruby 1_1_Rune*2 0_7_Topaz", 1)]
    [TestCase("open", "0_5_Ruby 1_1_Rune*2 0_7_Topaz", 0)]
    public void A_list_of_gifts_is_unpacked_and_handed_on_unless_a_choice_is_open(string key, string gifts, int calls)
    {
        BaseUser.Instance.LoadData();
        BaseUser.Instance.ShopData.SetItemSelected("chosen", new BaseItem(4, 1, ItemType.Hero));
        Data.SetLocalData(Tree("0,1,0,Topaz,1,7").ItemsData, LocalDataType.GIFT_RANDOM);
        List<string> handedOn = [];

        var result = RewardUtils.CheckGifts(
            Rows("gifts", "0_5_Ruby@1_1_CustomItem@0_1_GiftRandom@23_1_CustomItem")[0].Items("gifts"), (_, items) => handedOn.Add(Written(items)), key);

        Assert.That(Written(result), Is.EqualTo(gifts));
        Assert.That(handedOn, Is.EqualTo(Enumerable.Repeat(gifts, calls)));
    }

    [Test]
    public void The_gifts_of_a_pass_are_plain_items_however_often_they_are_prepared()
    {
        List<GiftItem> step = [new(new RewardItemData(3, 1, ItemType.Rune)) { star = 4 }, new(new RewardItemData((int)RandomRune3Star, 1, ItemType.CustomItem))];
        Assert.That(RewardUtils.GetGifts(step), Is.Empty);

        foreach (var gift in step.Concat(step))
            gift.AddListGiftFromBase();

        Assert.That(Written(RewardUtils.GetGifts(step)), Is.EqualTo("3_1_Rune 1_1_Rune*2"));
    }

    [Test]
    public void Random_gifts_are_ready_to_draw_and_the_membership_is_a_product_of_its_own_kind()
    {
        new EventDataLoader
        {
            gifts_random = File(Chances, "0,1,0,Ruby,1,1", "0,0,0,Topaz,1,1"),
            battleSecretRewardAdsGem = File(Chances, "0,1,0,Ruby,1,1"),
            battleSecretRewardAdsPower = File(Chances, "0,1,0,Power,1,1"),
            memebershipBenefitData = File("increase_gold_drop,increase_crit_rate", "50,5"),
            membershipBundle = File("id,quantity,type", "0,9,Topaz"),
        }.LoadData();

        var benefits = Data.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)!;
        var bundle = Data.GetLocalData<SaleBundleItemData>(LocalDataType.MEMEBERSHIP_BUNDLE, 0)!;
        Assert.That(Written(Data.GetLocalData<RandomItemLocalData>(LocalDataType.GIFT_RANDOM, 0)!.GetRandomGift()), Is.EqualTo("0_1_Ruby"));
        Assert.That((benefits.goldDropBonus, benefits.critRateBonus), Is.EqualTo((0.5f, 0.05f)));
        Assert.That((bundle.ItemType, Written(RewardUtils.GetGifts(bundle))), Is.EqualTo((ItemType.MemberShip, "0_9_Topaz")));
    }

    [TestCase("10@20@30", 1, false, 20)]
    [TestCase("10@20@30", 5, true, 30)]
    [TestCase("10@20@30", -1, true, 30)]
    [TestCase("10@20@30", 5, false, 0)]
    [TestCase("", 0, true, 0)]
    public void A_social_action_pays_by_how_often_it_was_done(string amounts, int index, bool canMin, int amount) =>
        Assert.That(new FBItemData(Rows("id,quantity,type,gift", $"SHARE,3,Ruby,{amounts}")[0]).GetQuantityGift(index, canMin), Is.EqualTo(amount));

    static RandomItemLocalData Tree(params string[] rows) => RandomItemLocalData.ReadTree(File([Chances, .. rows]));
}
