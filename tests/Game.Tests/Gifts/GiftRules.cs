namespace Lampway.Tests;

/// <summary>Checks that every draw gives something, and that every day and social action has its row.</summary>
[FindsWrongCell("design/gifts/secret_chest", 0, "maximum", "1")]
[FindsWrongCell("design/social", 0, "id", "SHARE")]
[MayBeEmpty("design/gifts/", "maximum minimum")]
public class GiftRules : DesignRules
{
    public const string NotShowable = "a list of rewards can't show and grant this";

    const string Folder = "design/gifts/";

    /// <summary>True if an item has an icon and can be granted as it is, without a choice by the player.</summary>
    public static bool IsShowable(BaseItem item) => IsGrantable(item)
        && item is not ({ ItemType: ItemType.GiftRandom } or { ItemType: ItemType.CustomItem, Id: (int)SpecialItemType.SecretChest })
        && !IsRandomAmount(item.ItemType);

    public override void Check()
    {
        foreach (var tree in (string[])["secret_chest", "secret_reward_gems", "secret_reward_powers"])
            Need(Chances(tree).Count > 1, Table(Folder + tree), "it needs at least two groups, because a single one is not drawn from");
        foreach (var rows in Chances("random_gifts"))
            HasText(rows[0], "item_id", LocalizeKey.GetItemNameKey((int)ItemType.GiftRandom, rows[0].Int("item_id")));

        Calendar();
        Social();
    }

    // Plain items of type Rune are refused, because they have no stars.
    static bool IsGrantable(BaseItem item) => item.ItemType != ItemType.Rune && !RewardUtils.IsCustomSelected(item);

    static bool IsRandomAmount(ItemType type) => type is ItemType.RandomKey or ItemType.RandomGem or ItemType.RandomCrystal;

    List<List<Row>> Chances(string name)
    {
        var table = Table(Folder + name);
        foreach (var row in table)
        {
            var leaf = new RandomItemLocalData(row);
            Reward(row);
            Need(leaf.ratePoint > 0, row, "rate_point", "it would never be drawn");
            Need(IsGrantable(new BaseItem(leaf)), row, "type", "a draw can't grant this");
            if (leaf.ItemType == ItemType.CustomItem)
            {
                Need(leaf.Quantity == 1, row, "quantity", "a special item would be multiplied by it twice");
                continue;
            }
            Range(row, "minimum", 1);
            Need(leaf.maximum > leaf.minimum || !row.Has("maximum") && !IsRandomAmount(leaf.ItemType), row, "maximum", "it should be above the minimum");
        }
        return Groups(table);
    }

    void Calendar()
    {
        var days = Table(Folder + "daily_gifts");
        RowCount(days, ConfigStatics.DAILY_GIFT_NUMBER_DAY);
        foreach (var day in days)
        {
            Reward(day);
            Need(IsShowable(new DailyGiftLocalData(day).Gift()), day, "type", NotShowable);
        }
    }

    void Social()
    {
        var table = Table("design/social");
        RowCount(table, (int)FBType.JOIN + 1);
        foreach (var (index, row) in table.Index())
        {
            var action = new FBItemData(row);
            Need(action.Id == index, row, "id", $"{(FBType)index} is due here");
            Range(row, "quantity", 1);
            Range(row, "gift", 1);
            Reward(row, "type", new BaseItem(0, 1, action.Type));
            if ((FBType)index is FBType.LIKE or FBType.JOIN)
                Length(row, "gift", action.Quantity);
            if ((FBType)index is FBType.SHARE)
                HasText(row, "gift", LocalizeKey.SOCIAL_SHARE + action.Gifts.Count);
        }
    }
}
