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
        ItemType.HeroSelectedSpecial => HeroesOrGems(entry.Quantity),
        _ => [entry.GetGiftItem()],
    };

    /// <summary>In place of one who has joined before the payment arrived he gets gems, enough for any other who takes them.</summary>
    static IEnumerable<BaseItem> HeroesOrGems(int count)
    {
        var heroes = BaseUser.Instance.ShopData.HeroSelectedSpecial.FindAll(hero => !BaseUser.Instance.InfoData.CheckUnlockHero(hero));
        var gifts = heroes.Select(hero => new BaseItem(hero, 1, ItemType.Hero));
        if (heroes.Count >= count)
            return gifts;

        var dearest = BaseData.Instance.RowsOf<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero).Max(offer => offer.itemBuyQuantity);
        return gifts.Append(new BaseItem(0, (count - heroes.Count) * dearest, ItemType.Ruby));
    }
}

/// <summary>Likewise, with the rune that the player picked for it.</summary>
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
public class SaleBundleWinningItemData(Row row) : SaleBundleItemData(row)
{
    public override List<BaseItem> GetGifts() => [.. base.GetGifts(), .. BaseUser.Instance.ShopData.ListGiftsSelectedWinning];

    protected override IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index) =>
        entry.ItemType is ItemType.Hero or ItemType.CustomItem ? [] : [entry.GetGiftItem()];
}
