namespace Lampway.Tests;

// Checks items that a table gives to the player, and prices.
public abstract partial class DesignRules
{
    static readonly ItemType[] Currencies =
    [
        ItemType.Ruby, ItemType.Topaz, ItemType.RuneKey, ItemType.Mileage, ItemType.StarHell, .. FeastKind.All.Select(feast => feast.Currency),
    ];

    static readonly ItemType[] Amounts =
    [
        .. Currencies, ItemType.RandomKey, ItemType.RandomGem, ItemType.RandomCrystal, ItemType.HeroSelectedSpecial,
        ItemType.CampaignEnergy, ItemType.TournamentEnergy, ItemType.DailyDungeonTopazEnergy,
        .. FeastKind.All.Select(feast => feast.EnergyItem),
    ];

    /// <summary>Checks the item that is written in the columns id, quantity and type.</summary>
    protected void Reward(Row row)
    {
        Columns(row.Table, Amounts.Contains(row.Enum<ItemType>("type")) ? "quantity" : "id quantity");
        Reward(row, new BaseItem(new BaseItemData(row)), "id", "quantity", "type");
    }

    /// <summary>Checks an item that is written in one cell.</summary>
    protected void Reward(Row row, string column, BaseItem item) => Reward(row, item, column, column, column);

    /// <summary>Checks a list of items in one cell, which must not be empty.</summary>
    protected void Rewards(Row row, string column)
    {
        Need(row.Has(column), row, column, "the cell is empty");
        foreach (var item in row.Items(column))
            Reward(row, column, item);
    }

    /// <summary>Checks a price in one of the game's own currencies.</summary>
    protected void Cost(Row row, string column, BaseItem cost)
    {
        Need(Currencies.Contains(cost.ItemType), row, column, $"nobody can pay in {cost.ItemType}");
        Need(cost.Quantity >= 0, row, column, "a price is never negative");
    }

    /// <summary>Checks an offer's price: real money, one of the game's currencies, or nothing.</summary>
    protected void Price(Row row)
    {
        Range(row, "price", row.Has("product_id") && !row.Has("purchase_price") ? 0.01f : 0);
        var amount = row.Int("spent_quantity", or: (int)MathF.Ceiling(row.Float("price", or: 0)));
        if (row.Has("spent_type"))
            Cost(row, "spent_type", new BaseItem(0, amount, row.Enum<ItemType>("spent_type")));
        else
            Need(amount == 0 || row.Has("product_id"), row, "spent_type", "the price has no currency and no product");
    }

    void Reward(Row row, BaseItem item, string idColumn, string quantityColumn, string typeColumn)
    {
        var exists = Exists(item);
        Need(exists != null, row, typeColumn, $"{item.ItemType} can't be given");
        Need(exists != false, row, idColumn, $"there is no {item.ItemType} {item.Id}");
        Need(item.Quantity > 0 || item is { ItemType: ItemType.CustomItem, Id: (int)SpecialItemType.Rune5Star }, row, quantityColumn, "it gives nothing");

        // Random amounts need no text, because players only see what they turn into. A missing text is shown as its key, which contains a slash.
        if (exists != true || item.ItemType is ItemType.RandomKey or ItemType.RandomGem or ItemType.RandomCrystal)
            return;
        foreach (var text in new[] { LocalizeUtils.GetItemName(item, isShowQuantity: false), LocalizeUtils.GetItemDescription(item) })
            Need(!text.Contains('/'), row, typeColumn, $"there is no text '{text}'");
    }

    /// <summary>True if a table has the item. Null if that type can't be a reward.</summary>
    static bool? Exists(BaseItem item) => item.ItemType switch
    {
        var kind when Amounts.Contains(kind) => item.Id == 0,
        var kind when RewardUtils.IsTypeHeroSkin(kind) => item.Id == Data.GetSkinId(kind, -1),
        ItemType.Power => Has(LocalDataType.Item, item.Id),
        ItemType.Hero => Has(LocalDataType.Hero, item.Id) && item.Id != ConfigStatics.HERO_ID_SKIP,
        ItemType.Rune => Has(LocalDataType.RuneItem, item.Id) || item.Id == (int)RuneType.Random,
        ItemType.GiftRandom => Has(LocalDataType.GIFT_RANDOM, item.Id),
        ItemType.UnlockTowerPurple => Has(LocalDataType.ShopUnlockPurpleTower, item.Id),
        ItemType.CustomItem => Enum.IsDefined((SpecialItemType)item.Id) && item.Id != (int)SpecialItemType.None,
        _ => null,
    };

    /// <summary>True if a table has a row with that number.</summary>
    protected static bool Has(LocalDataType table, int row) => row >= 0 && row < Data.GetNumberFromMap(table);
}
