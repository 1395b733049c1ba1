namespace Lampway.Tests;

public class BundleTests : DesignTest
{
    static BaseUser User => BaseUser.Instance;

    [SetUp]
    public void BeginGame() => StartServices();

    /// <param name="entries">The id, quantity and type of each item, perhaps followed by its stamps.</param>
    static BundleItemData Bundle(Type kind, params string[] entries) => CSVReader.ReadGroups(
        File(["product_id,id,quantity,type,vip_point", .. entries.Select(entry => $"pack,{entry}")]),
        (row, _) => (BundleItemData)Activator.CreateInstance(kind, row)!)[0];

    static BundleItemData Bundle(params string[] entries) => Bundle(typeof(SaleBundleItemData), entries);

    static string Told(IEnumerable<BaseItem> gifts) =>
        string.Join(", ", gifts.Select(gift => gift is RuneItem rune ? $"rune {rune.Star}" : $"{gift.Quantity} {gift.ItemType} {gift.Id}"));

    static SaleBundleConditionData Condition(string cells) => new(Rows("condition_type,condition_value,quantity", cells)[0]);

    [TestCase(typeof(SaleBundleItemData), ExpectedResult = "1 Hero 3, rune 5, rune 5, rune 1, 10 Mileage 0")]
    [TestCase(typeof(SaleBundleSpecialItemData), ExpectedResult = "1 Hero 3, rune 5, rune 5, 1 CustomItem 4, 25 Mileage 0")]
    [TestCase(typeof(SaleBundleBattleOrderItemData), ExpectedResult = "1 Hero 3, rune 5, rune 5, rune 2, 25 Mileage 0")]
    [TestCase(typeof(SaleBundleWinningItemData), ExpectedResult = "2 Rune 0, 10 Mileage 7, 1 Hero 9, rune 3")]
    public string Each_kind_of_bundle_unpacks_its_entries_in_its_own_way(Type kind)
    {
        User.ShopData.SetItemSelected("pack_2", new RuneItem { Star = 1 });
        User.ShopData.SetRuneBattleOrderSelected(new RuneItem { Star = 2 });
        User.ShopData.SetGiftsWinning([new BaseItem(9, 1, ItemType.Hero)], [new RuneItem { Star = 3 }]);
        LockScene.Instance.LimitMaxStarRune = 5;

        return Told(Bundle(kind, "3,1,Hero", "0,2,Rune", "4,1,CustomItem", "7,10,Mileage,25.5").GetGifts());
    }

    [Test]
    public void Runes_and_random_gifts_are_drawn_anew_for_each_purchase()
    {
        var chances = CSVReader.ReadItemLocalData(File("item_id,id,quantity,type,rate_point,minimum,maximum", "0,0,1,Topaz,1,40,40"), row => new RandomItemLocalData(row));
        chances[0].CalculateRatePercent();
        Data.SetLocalData(chances, LocalDataType.GIFT_RANDOM);
        var runes = Bundle("0,8,Rune");

        Assert.That(runes.GetGifts().Select(rune => rune.Id), Is.Not.EqualTo(runes.GetGifts().Select(rune => rune.Id)));
        Assert.That(Told(Bundle("0,2,GiftRandom", "1,1,GiftRandom").GetGifts()), Is.EqualTo("40 Topaz 0, 40 Topaz 0"));
        ExpectReport("GIFT_RANDOM index: 1");
    }

    [TestCase(typeof(SaleBundleItemData), "0,5,Mileage", ExpectedResult = "1 Hero 3, 5 Mileage 0, 50 Mileage 0")]
    [TestCase(typeof(ShopHeroItemData), "0,5,Mileage", ExpectedResult = "1 Hero 3, 5 Mileage 0")]
    [TestCase(typeof(ShopHeroItemData), "0,2,Rune", ExpectedResult = "1 Hero 3, 2 Rune 0, 50 Mileage 0")]
    public string The_stamps_of_the_first_row_are_shown_after_the_entries(Type kind, string entry) => Told(Bundle(kind, "3,1,Hero,50", entry).GetRawGiftsItemsData());

    [TestCase("PassMap,4", ExpectedResult = true)]
    [TestCase("PassMap,,4", ExpectedResult = true)]
    [TestCase("PassMap,5", ExpectedResult = false)]
    [TestCase("PassMap,99", ExpectedResult = false)]
    [TestCase("HeroOwner,4", ExpectedResult = false)]
    [TestCase("None,0", ExpectedResult = false)]
    public bool A_bundle_is_offered_when_all_its_conditions_hold(string second)
    {
        User.InfoData.Maps[4].Star = 1;
        var bundle = Bundle("0,100,Ruby");
        bundle.AddCondition(Condition("HeroOwner,0"));
        bundle.AddCondition(Condition(second));

        return bundle.IsPassCondition();
    }

    [Test]
    public void Of_the_conditions_only_the_map_to_reach_is_told()
    {
        var bundle = Bundle("0,100,Ruby");
        bundle.AddCondition(Condition("HeroOwner,3"));
        bundle.AddCondition(Condition("PassMap,4"));

        Assert.That(bundle.GetAllConditionDetails(), Does.Match(@"^\n\D*5\D*$"));
    }

    [TestCase("3,1,Hero", ExpectedResult = true)]
    [TestCase("0,1,Hero", ExpectedResult = false)]
    [TestCase("1,1,UnlockTowerPurple", ExpectedResult = true)]
    [TestCase("2,1,UnlockTowerPurple", ExpectedResult = false)]
    [TestCase("2,1,DaenaSkinDragon", ExpectedResult = true)]
    [TestCase("1,1,DaenaSkin", ExpectedResult = false)]
    public bool A_bundle_is_not_sold_to_one_who_owns_a_part_of_it(string entry)
    {
        UseSkinOffers("1,DaenaSkin", "2,DaenaSkinDragon");
        User.Accessories.AddHeroSkin((int)HeroType.Daena, 1);
        User.ShopData.SetUnlockTowerPurple(UnlockTowerPurpleType.Mage);

        return DataUtils.CanBuyBundle(Bundle("0,100,Ruby", entry), checkChoices: false);
    }

    [TestCase(HeroType.Gale, ExpectedResult = true)]
    [TestCase(HeroType.Daena, ExpectedResult = false)]
    [TestCase(HeroType.Asura, ExpectedResult = false)]
    public bool A_hero_of_choice_is_sold_while_one_who_can_be_bought_is_locked(HeroType locked)
    {
        User.InfoData.Heroes.ForEach(hero => hero.Unlock = hero.Id == (int)locked ? 0 : 1);

        return DataUtils.CanBuyBundle(Bundle("0,1,HeroSelectedSpecial"), checkChoices: false);
    }

    [Test]
    public void A_gift_to_pick_is_picked_before_paying()
    {
        var bundle = Bundle("0,100,Ruby", "4,1,CustomItem");
        User.ShopData.SetItemSelected("pack_0", new RuneItem());
        Assert.That(DataUtils.CanBuyBundle(bundle, checkChoices: false), Is.True);
        Assert.That(DataUtils.CanBuyBundle(bundle, checkChoices: true), Is.False);

        User.ShopData.SetItemSelected("pack_1", new RuneItem());

        Assert.That(DataUtils.CanBuyBundle(bundle, checkChoices: true), Is.True);
    }
}
