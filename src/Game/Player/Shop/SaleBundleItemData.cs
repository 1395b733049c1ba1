namespace Lampway;

/// <summary>A bundle, such as a starter pack. The table of hero bundles has <see cref="ShopHeroItemData"/> instead.</summary>
public class SaleBundleItemData(Row row) : BundleItemData(row);

/// <summary>A bundle of a hero and some items. The player can't choose anything in it.</summary>
public class ShopHeroItemData(Row row) : BundleItemData(row)
{
    protected override bool ListsStamps => FindIndexByType(ItemType.Mileage) == null;
}

/// <summary>The bundle whose heroes the player chooses before paying.</summary>
public class SaleBundleSpecialItemData(Row row) : SaleBundleItemData(row)
{
    /// <summary>The bundle's index among the sale bundles.</summary>
    public const int BundleId = 13;

    protected override IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index) => entry.ItemType switch
    {
        ItemType.Rune => base.GiftsOf(entry, index),
        ItemType.Mileage => [new BaseItem(0, (int)entry.vipPoint, ItemType.Mileage)],
        ItemType.HeroSelectedSpecial => BaseUser.Instance.ShopData.HeroSelectedSpecial.Select(hero => new BaseItem(hero, 1, ItemType.Hero)),
        _ => [entry.GetGiftItem()],
    };
}

/// <summary>A bundle in which the player chooses heroes and a rune. Not used by the game.</summary>
[Kept]
public class SaleBundleBattleOrderItemData(Row row) : SaleBundleSpecialItemData(row)
{
    protected override IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index)
    {
        if (entry is not { ItemType: ItemType.CustomItem, Id: (int)SpecialItemType.SelectedRune5Star })
            return base.GiftsOf(entry, index);

        return BaseUser.Instance.ShopData.RuneBattleOrderSelected is { } rune ? [rune] : [];
    }
}

/// <summary>A bundle that gives what the player has chosen, instead of the heroes and CustomItems in its table. Not used by the game.</summary>
[Kept]
public class SaleBundleWinningItemData(Row row) : SaleBundleItemData(row)
{
    public override List<BaseItem> GetGifts() => [.. base.GetGifts(), .. BaseUser.Instance.ShopData.ListGiftsSelectedWinning];

    protected override IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index) =>
        entry.ItemType is ItemType.Hero or ItemType.CustomItem ? [] : [entry.GetGiftItem()];
}
