namespace Lampway;

/// <summary>What a rune of one star costs to fuse and to take off, and what it sells for.</summary>
public class RunePrice(Row row) : BaseItemData(row)
{
    public readonly RewardItemData? compose = Optional(row, "compose");   // to reach this star
    public readonly RewardItemData? unequip = Optional(row, "unequip");
    public readonly RewardItemData? sell = Optional(row, "sell");         // at level 0

    [Kept] public int ComposePrice => compose?.Quantity ?? 0;
    [Kept] public int UnequipPrice => unequip?.Quantity ?? 0;
    public int SellPrice => sell?.Quantity ?? 0;
    public int SellRequireItem => sell?.Type ?? 0;

    // These two are negative, ready to be granted.
    public RewardItemData? GetComposeSpentItem() => compose == null ? null : new(compose.Id, -compose.Quantity, compose.Type);
    public RewardItem? GetUnEquipRequireItem() => unequip == null ? null : new(unequip) { Quantity = -unequip.Quantity };

    public RewardItemData GetSellReward(int level) => new(0, SellPrice + level, SellRequireItem);

    static RewardItemData? Optional(Row row, string column) => row.Has(column) ? row.Item(column) : null;
}
