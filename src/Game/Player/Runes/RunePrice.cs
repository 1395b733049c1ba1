namespace Lampway;

/// <summary>The prices of a rune with a certain star: for fusing, taking it off and selling it.</summary>
public class RunePrice(Row row) : BaseItemData(row)
{
    public readonly RewardItemData? compose = Optional(row, "compose");   // the price of fusing runes to this star
    public readonly RewardItemData? unequip = Optional(row, "unequip");
    public readonly RewardItemData? sell = Optional(row, "sell");         // what a rune of level 0 sells for

    [Kept] public int ComposePrice => compose?.Quantity ?? 0;
    [Kept] public int UnequipPrice => unequip?.Quantity ?? 0;
    public int SellPrice => sell?.Quantity ?? 0;
    public int SellRequireItem => sell?.Type ?? 0;

    /// <summary>The price of fusing runes to this star, as a negative quantity.</summary>
    public RewardItemData? GetComposeSpentItem() => compose == null ? null : new(compose.Id, -compose.Quantity, compose.Type);

    /// <summary>The price of taking the rune off a hero, as a negative quantity; 0 if that is free.</summary>
    public RewardItem? GetUnEquipRequireItem() => unequip == null ? null : new(unequip) { Quantity = -unequip.Quantity };

    public RewardItemData GetSellReward(int level) => new(0, SellPrice + level, SellRequireItem);

    static RewardItemData? Optional(Row row, string column) => row.Has(column) ? row.Item(column) : null;
}
