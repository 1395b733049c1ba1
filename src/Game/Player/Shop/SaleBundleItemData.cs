namespace Lampway;

/// <summary>The usual bundle.</summary>
public class SaleBundleItemData(Row row) : BundleItemData(row);

/// <summary>A hero with provisions. Nothing in it can be chosen.</summary>
public class ShopHeroItemData(Row row) : BundleItemData(row)
{
    protected override bool ListsStamps => FindIndexByType(ItemType.Mileage) == null;
}

/// <summary>The bundle whose heroes the player picks before paying. Only its runes are drawn.</summary>
public class SaleBundleSpecialItemData(Row row) : SaleBundleItemData(row)
{
    /// <summary>Its place among the sale bundles.</summary>
    public const int BundleId = 13;

    protected override IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index) => entry.ItemType switch
    {
        ItemType.Rune => base.GiftsOf(entry, index),
        ItemType.Mileage => [new BaseItem(0, (int)entry.vipPoint, ItemType.Mileage)],
        ItemType.HeroSelectedSpecial => BaseUser.Instance.ShopData.HeroSelectedSpecial.Select(hero => new BaseItem(hero, 1, ItemType.Hero)),
        _ => [entry.GetGiftItem()],
    };
}

/// <summary>Likewise, with the rune that the player picked for it.</summary>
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

/// <summary>Gives the player's picks in place of its own heroes and custom items.</summary>
[Kept]
public class SaleBundleWinningItemData(Row row) : SaleBundleItemData(row)
{
    public override List<BaseItem> GetGifts() => [.. base.GetGifts(), .. BaseUser.Instance.ShopData.ListGiftsSelectedWinning];

    protected override IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index) =>
        entry.ItemType is ItemType.Hero or ItemType.CustomItem ? [] : [entry.GetGiftItem()];
}
