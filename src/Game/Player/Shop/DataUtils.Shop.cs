namespace Lampway;

// The shop's offers: whether the player can still get what they contain, and what a higher price for comparison would be.
public static partial class DataUtils
{
    const int DigitsOfGroup = 3;

    /// <summary>The key under which the player's choice for a gift is stored; empty if the offer has no product id and no keySave.</summary>
    public static string GetKeySelected(ShopItemData item, int index) =>
        (item.CanBuyIAP() ? item.productID : item.keySave) is { Length: > 0 } name ? $"{name}_{index}" : "";

    /// <summary>True if the player can still get everything in the offer. False, for example, if it contains a hero whom they have.</summary>
    /// <param name="checkChoices">If true, the player must also have made all the choices that the offer allows.</param>
    public static bool CanBuyBundle(ShopItemData? item, bool checkChoices)
    {
        if (item == null)
            return false;

        var contents = item is SaleBundleItemData bundle ? bundle.GetRawGiftsItemsData() : item.GetGifts();
        return item.gifts.Concat(contents).Index().All(gift => CheckCanBuyItem(gift.Item, checkChoices, GetKeySelected(item, gift.Index)));
    }

    public static bool CheckCanBuyItem(BaseItem gift, bool checkChoices, string key)
    {
        var user = BaseUser.Instance;
        return gift.ItemType switch
        {
            ItemType.UnlockTowerPurple => !user.ShopData.CheckUnlockTowerPurple(gift.Id),
            ItemType.Hero => !user.InfoData.CheckUnlockHero(gift.Id),
            ItemType.HeroSelectedSpecial when checkChoices => user.ShopData.HeroSelectedSpecial.Count(hero => !user.InfoData.CheckUnlockHero(hero)) == gift.Quantity,
            ItemType.HeroSelectedSpecial => user.InfoData.GetListHeroNotUnlock().Count >= gift.Quantity,
            var kind when RewardUtils.IsTypeHeroSkin(kind) => !user.Accessories.CheckSkinOwner(kind),
            ItemType.CustomItem when user.IsDataLoaded && RewardUtils.IsCustomSelected(gift) => checkChoices
                ? user.ShopData.GetItemSelected(key) is { } pick && CheckCanBuyItem(pick, checkChoices, key: "")
                : RewardUtils.HasChoice(gift),
            _ => true,
        };
    }

    /// <summary>The offer's higher price for comparison, if it has one, otherwise its real price. The game doesn't show it.</summary>
    [Kept] public static string ChangeNumberInPriceLocal(ShopItemData item) => ChangeNumberInPrice(item.GetLocalPrice(), item.GetMuriplier());

    /// <summary>Multiplies the whole part of a price and keeps everything else: twice "$4.99" is "$8.99", and twice "99.000 ₫" is "198.000 ₫".</summary>
    public static string ChangeNumberInPrice(string price, float factor)
    {
        var (start, end) = (price.AsSpan().IndexOfAnyInRange('0', '9'), price.AsSpan().LastIndexOfAnyInRange('0', '9') + 1);
        var number = start < 0 ? "" : price[start..end];

        // Digits after the last separator are decimals, unless there are three, which are thousands.
        var last = number.AsSpan().LastIndexOfAnyExceptInRange('0', '9');
        var whole = last < 0 || number.Length - last - 1 == DigitsOfGroup ? number : number[..last];
        if (!int.TryParse(string.Concat(whole.Where(char.IsAsciiDigit)), out var amount))
        {
            Log.Error($"[Shop] No number can be read in the price '{price}'; it isn't multiplied");
            return price;
        }

        var groupSeparator = string.Concat(whole.Where(sign => !char.IsAsciiDigit(sign)).Take(1));
        var scaled = ((long)MathF.Round(factor * amount)).ToString("N0").Replace(",", groupSeparator);
        return price[..start] + scaled + price[(start + whole.Length)..];
    }
}
