namespace Lampway;

// What the runes of the bag sell for, and how the bag grows.
public static partial class RuneUtils
{
    /// <summary>How far below the best a rune still counts as valuable.</summary>
    const int ValuableStars = 1, ValuableLevels = 5;

    static RuneData Bag => BaseUser.Instance.Accessories.RuneData;

    static RuneSummomItemData? Room => BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0);

    /// <summary>The places that the bag gains at a time.</summary>
    public static int ExpandPlaces => Room?.ExpandReward.Quantity ?? 0;

    public static IEnumerable<RuneItem> BestFirst(IEnumerable<RuneItem> runes) => runes.OrderByDescending(rune => (rune.Star, rune.Id, rune.Level));

    /// <summary>The crystals that it brings.</summary>
    public static int SellPrice(RuneItem rune) => rune.Kind?.GetSellReward(rune.Star, rune.Level)?.Quantity ?? 0;

    /// <summary>The player is asked before he parts with it.</summary>
    public static bool IsValuable(RuneItem rune) =>
        rune.Star >= LockScene.Instance.LimitMaxStarRune - ValuableStars || rune.Level >= LockScene.Instance.LimitMaxEnhanceRune - ValuableLevels;

    /// <summary>All that nobody wears: first those into which no work has gone, and of these the ones with few stars.</summary>
    public static IEnumerable<RuneItem> WorstFirst() => Bag.GetBagRunes().OrderBy(rune => (rune.Level, rune.Star));

    /// <summary>Sells those that are still in the bag, whoever wears them, and tells the crystals that they brought.</summary>
    public static int Sell(IEnumerable<RuneItem> runes)
    {
        List<RuneItem> sold = [.. runes.Distinct().Where(Bag.Runes.Contains)];
        if (sold.Count == 0)
            return 0;

        var crystals = sold.Sum(SellPrice);
        var isAnyWorn = sold.Exists(rune => rune.HasEquip);
        var takenOff = sold.FindAll(rune => Bag.CheckExistRuneEquipSetCurrent(rune.UId));
        Bag.RemoveRune(sold);
        Bag.AddStackSaveData();
        RewardUtils.AddData(new BaseItem(0, crystals, ItemType.Topaz), isSaveData: true, "rune_sell");
        if (isAnyWorn)
            BaseData.Instance.UpdateCacheHero();

        EventDispatcher.Instance.PostEvent(EventID.CrystalSellRune, crystals);
        takenOff.ForEach(rune => EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune));
        return crystals;
    }

    /// <summary>The price of more places, as a negative quantity; null if the bag can't grow any more.</summary>
    public static RewardItemData? GetExpandPrice() => Bag.CheckMaxNumber() || Bag.CheckMaxLimit() ? null : Room?.GetExpandSpentItem(Bag.LimitNumber);

    /// <summary>Offers more places.</summary>
    /// <param name="callback">Hears whether he got them, unless he declines.</param>
    /// <param name="isRequire">He needs them now, for the bag is full.</param>
    public static void ExpandRuneBag(Action<bool>? callback = null, bool isRequire = false)
    {
        if (GetExpandPrice() is not { } price)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SHOP_NOTIFY_LIMIT_INVENTORY));
            callback?.Invoke(false);
            return;
        }

        var question = LocalizeUtils.GetFormattedText(isRequire ? LocalizeKey.REQUIRE_EXPAND_BAG_FULL : LocalizeKey.REQUIRE_EXPAND_BAG,
            -price.Quantity, LocalizeUtils.GetFormattedText(LocalizeKey.GEMS_NAME, -price.Quantity), ExpandPlaces);
        PopUpUtils.AskFirst(question, [new RewardItem(price)], () =>
        {
            var isBought = BuyPlaces(price.Quantity);
            callback?.Invoke(isBought);
        });
    }

    /// <summary>Pays for more places and adds them, or does neither: he may lack the gems, or have paid another price meanwhile.</summary>
    public static bool BuyPlaces(int expectedPrice)
    {
        if (GetExpandPrice() is not { } price || price.Quantity != expectedPrice || !BaseUser.Instance.MoneyData.CheckCanBuyItem(price, isShowNotifyPopup: true))
            return false;

        Bag.LimitNumber += ExpandPlaces;
        Bag.AddStackSaveData();
        RewardUtils.AddData(price, isSaveData: true, "rune");
        EventDispatcher.Instance.PostEvent(EventID.OnReloadLimitNumberRune);
        return true;
    }
}
