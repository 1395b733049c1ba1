namespace Lampway.Tests;

public class RunePriceTests : RuneTest
{
    [Test]
    public void Fusing_and_taking_off_are_negative_and_a_sale_pays_one_more_for_each_level()
    {
        Loader.runeCompose = File("id,compose,unequip,sell", "0", "1,0@100@Topaz,0@7@RuneKey,0@10@Topaz");
        var kind = LoadLastKind();
        var takingOff = kind.GetUnEquipRequireItem(1)!;

        Assert.That(Written(kind.GetComposeSpentItem(1)), Is.EqualTo("0@-100@Topaz"));
        Assert.That((takingOff.Quantity, takingOff.ItemType), Is.EqualTo((-7, ItemType.RuneKey)));
        Assert.That(Written(kind.GetSellReward(1, level: 5)), Is.EqualTo("0@15@Topaz"));
        Assert.That(Written(kind.GetSellReward(0, level: 5)), Is.EqualTo("0@5@Ruby"));
        Assert.That(new object?[] { kind.GetUnEquipRequireItem(0), kind.GetComposeSpentItem(2), kind.GetSellReward(-1, 0) }, Is.All.Null);
    }

    [TestCase(1, 1, 40, "0@2@Ruby 0@20@Topaz")]
    [TestCase(2, 1, 40, "0@0@Ruby 0@30@Topaz")]
    [TestCase(0, 2, 0, null)]
    public void Enhancing_costs_what_the_level_that_is_reached_asks_of_that_star(int star, int level, float chance, string? price)
    {
        Loader.runeEnhance = File("level,chance,gem_price,crystal_price", "0,100", "1,40,1@2,10@20@30");
        var kind = LoadLastKind();

        Assert.That(kind.GetEnhanceSpentItem(star, level)?.Select(Written), Is.EqualTo(price?.Split(' ')));
        Assert.That(kind.GetChanceRate(level), Is.EqualTo(chance));
    }

    [TestCase(-10, "0@5@Rune", "0@-50@Ruby")]
    [TestCase(4, "0@5@Rune", "0@-50@Ruby")]
    [TestCase(5, "0@5@Rune", "0@-60@Ruby")]
    [TestCase(12, "0@5@Rune", "0@-70@Ruby")]
    [TestCase(12, "", null)]
    public void Room_in_the_bag_is_dearer_each_time(int placesGained, string places, string? price)
    {
        var chest = new RuneSummomItemData(Rows("expand,expand_number,expand_increment", $"0@50@Ruby,{places},10")[0]);

        Assert.That(Written(chest.GetExpandSpentItem(LockScene.Instance.InitialInventory + placesGained)), Is.EqualTo(price));
    }

    [Test]
    public void Paying_with_a_price_of_a_chest_leaves_the_chest_as_it_was()
    {
        var chest = new RuneSummomItemData(Rows(
            "price,spent_type,item_chance,item_unlock_set_3,item_unlock_set_4,item_unlock_set_5", "90.9,Topaz,0@1@RuneKey,0@3@Ruby,0@4@Ruby,0@5@Ruby")[0]);
        RewardItemData[] Prices() => [chest.SummonSpent, chest.ItemChange, chest.ItemUnlockSet3, chest.ItemUnlockSet4, chest.ItemUnlockSet5];

        Array.ForEach(Prices(), price => price.Quantity *= -1);

        Assert.That(Prices().Select(Written), Is.EqualTo(["0@90@Topaz", "0@1@RuneKey", "0@3@Ruby", "0@4@Ruby", "0@5@Ruby"]));
    }

    static RuneItemData LoadLastKind()
    {
        Loader.LoadData();
        return Data.GetAllLocalData<RuneItemData>(LocalDataType.RuneItem)![^1];
    }
}
