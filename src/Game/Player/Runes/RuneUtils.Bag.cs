namespace Lampway;

// Selling runes, and enlarging the bag.
public static partial class RuneUtils
{
    /// <summary>How far below the highest star or level a rune still counts as valuable.</summary>
    const int ValuableStars = 1, ValuableLevels = 5;

    static RuneData Bag => BaseUser.Instance.Accessories.RuneData;

    static RuneSummomItemData? Room => BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0);

    /// <summary>How many more runes the bag holds after each enlargement.</summary>
    public static int ExpandPlaces => Room?.ExpandReward.Quantity ?? 0;

    public static IEnumerable<RuneItem> BestFirst(IEnumerable<RuneItem> runes) => runes.OrderByDescending(rune => (rune.Star, rune.Id, rune.Level));

    /// <summary>How many crystals the rune sells for.</summary>
    public static int SellPrice(RuneItem rune) => rune.Kind?.GetSellReward(rune.Star, rune.Level)?.Quantity ?? 0;

    /// <summary>True if the player should be asked before they lose the rune.</summary>
    public static bool IsValuable(RuneItem rune) =>
        rune.Star >= LockScene.Instance.LimitMaxStarRune - ValuableStars || rune.Level >= LockScene.Instance.LimitMaxEnhanceRune - ValuableLevels;

    /// <summary>The runes that nobody wears, the least valuable first: lowest levels before lowest stars.</summary>
    public static IEnumerable<RuneItem> WorstFirst() => Bag.GetBagRunes().OrderBy(rune => (rune.Level, rune.Star));

    /// <summary>Sells runes, even those that heroes wear. Any that aren't in the bag are ignored. Returns the crystals that the player got.</summary>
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

    /// <summary>The price of a larger bag, as a negative quantity. Null if the bag can't grow any more.</summary>
    public static RewardItemData? GetExpandPrice() => Bag.CheckMaxNumber() || Bag.CheckMaxLimit() ? null : Room?.GetExpandSpentItem(Bag.LimitNumber);

    /// <summary>Asks the player whether to enlarge the bag.</summary>
    /// <param name="callback">Called with true if the bag was enlarged, or false if that isn't possible. Not called if the player declines.</param>
    /// <param name="isRequire">True if the bag is full, and the player needs more room now.</param>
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
