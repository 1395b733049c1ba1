namespace Lampway;

/// <summary>A chest of runes in the shop. The first chest's row also contains the prices of a larger bag and of more rune pages.</summary>
public class RuneSummomItemData(Row row) : ShopItemData(row)
{
    /// <summary>The chance of each star, in percent. The last one belongs to the highest star.</summary>
    public readonly IReadOnlyList<float> Rates = row.Floats("rate");

    public readonly RewardItemData ExpandSpent = OrNothing(row, "expand");           // the price of the first enlargement of the bag
    public readonly RewardItemData ExpandReward = OrNothing(row, "expand_number");   // its quantity: how many places each enlargement adds to the bag
    public readonly int expand_increment = row.Int("expand_increment", or: 0);       // by how much the price rises after each enlargement

    readonly RewardItemData _keys = OrNothing(row, "item_chance");
    readonly RewardItemData _set3 = OrNothing(row, "item_unlock_set_3");
    readonly RewardItemData _set4 = OrNothing(row, "item_unlock_set_4");
    readonly RewardItemData _set5 = OrNothing(row, "item_unlock_set_5");

    public RewardItemData SummonSpent => new(Id, (int)price, ItemBuyType);

    /// <summary>The rune keys that open the chest instead of gems.</summary>
    public RewardItemData ItemChange => new(_keys);

    public RewardItemData ItemUnlockSet3 => new(_set3);
    public RewardItemData ItemUnlockSet4 => new(_set4);
    public RewardItemData ItemUnlockSet5 => new(_set5);

    /// <summary>The price of the next enlargement for a bag of that size, as a negative quantity. Null if this row sells none.</summary>
    public RewardItemData? GetExpandSpentItem(int numberLimitBagCurrent)
    {
        if (ExpandSpent.Quantity < 1 || ExpandReward.Quantity < 1)
            return null;

        var bought = Math.Max(0, numberLimitBagCurrent - LockScene.Instance.InitialInventory) / ExpandReward.Quantity;
        return new(ExpandSpent.Id, -(ExpandSpent.Quantity + expand_increment * bought), ExpandSpent.Type);
    }

    static RewardItemData OrNothing(Row row, string column) => row.Has(column) ? row.Item(column) : new(0, 0, ItemType.Ruby);
}
