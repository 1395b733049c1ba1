namespace Lampway;

// The rune bag: sells runes from it, and enlarges it.
public static partial class RuneUtils
{
    const int ValuableStars = 1;    // how many stars below the highest a rune still counts as valuable
    const int ValuableLevels = 5;   // how many levels below the highest a rune still counts as valuable

    static RuneData Bag => BaseUser.Instance.Accessories.RuneData;

    static RuneSummomItemData? Room => BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0);

    /// <summary>How many places each enlargement adds to the bag.</summary>
    public static int ExpandPlaces => Room?.ExpandReward.Quantity ?? 0;

    public static IEnumerable<RuneItem> BestFirst(IEnumerable<RuneItem> runes) => runes.OrderByDescending(rune => (rune.Star, rune.Id, rune.Level));

    /// <summary>How many crystals the rune sells for.</summary>
    public static int SellPrice(RuneItem rune) => rune.Kind?.GetSellReward(rune.Star, rune.Level)?.Quantity ?? 0;

    /// <summary>True if the rune is close to the highest star or level. The player is then asked before they sell it.</summary>
    public static bool IsValuable(RuneItem rune) =>
        rune.Star >= LockScene.Instance.LimitMaxStarRune - ValuableStars || rune.Level >= LockScene.Instance.LimitMaxEnhanceRune - ValuableLevels;

    /// <summary>The runes that nobody wears, sorted by level, and those of the same level by stars. The lowest come first.</summary>
    public static IEnumerable<RuneItem> WorstFirst() => Bag.GetBagRunes().OrderBy(rune => (rune.Level, rune.Star));

    /// <summary>Sells runes, even those that heroes wear. Ignores any that the player doesn't own. Returns the crystals that they got.</summary>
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

    /// <summary>The price of a larger bag, as a negative quantity. Null if there is none, or if the player's runes would fill the largest.</summary>
    public static RewardItemData? GetExpandPrice() => Bag.CheckMaxNumber() || Bag.CheckMaxLimit() ? null : Room?.GetExpandSpentItem(Bag.LimitNumber);

    /// <summary>Asks the player whether to enlarge the bag.</summary>
    /// <param name="callback">Called with true if the bag was enlarged, or with false if it couldn't be. Not called if the player declines.</param>
    /// <param name="isRequire">True if the question begins by saying that the bag is full.</param>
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

    /// <summary>Enlarges the bag. False, and nothing changes, if the player can't pay, or if the price is no longer the one that they agreed to.</summary>
    /// <param name="expectedPrice">The quantity from <see cref="GetExpandPrice"/>, which is negative.</param>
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
