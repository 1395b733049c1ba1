namespace Lampway;

/// <summary>
/// Opens the chests that give runes. What the player gives and what they get are stored together, so they never lose one without getting the other.
/// The runes then wait in <see cref="ShopData.OpenRuneReward"/> until they are put into the rune bag.
/// </summary>
public static class RuneChest
{
    /// <summary>How many stars players see on the first rune from a big chest. Its <see cref="RuneItem.Star"/> is one less.</summary>
    public const int BonusStars = 3;

    const string Source = AnalyticsConstants.rune_summon, GiftSource = "rune_summon_ads";

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;

    /// <summary>True if the chest contains a single rune.</summary>
    public static bool IsSmall(RuneSummomItemData chest) => chest.Quantity == 1;

    /// <summary>The price of the chest: nothing while the small one is free, otherwise rune keys or, if the player lacks them, gems.</summary>
    public static BaseItem PriceOf(RuneSummomItemData chest)
    {
        if (IsSmall(chest) && Shop.CheckCanFreeOpenRune())
            return new BaseItem(0, 0, ItemType.Ruby);

        var keys = chest.ItemChange;
        return new BaseItem(keys.Quantity > 0 && User.MoneyData.CheckCanBuyItem(new BaseItem(keys)) ? keys : chest.SummonSpent);
    }

    /// <summary>
    /// Pays and draws runes; null if that fails. The player is told if room or money is missing. Runes that still wait from the last chest go into
    /// the bag first.
    /// </summary>
    /// <param name="price">The price that the player has agreed to, from <see cref="PriceOf"/>.</param>
    public static RuneDraw? Open(RuneSummomItemData chest, BaseItem price)
    {
        Shop.ClaimOpenRuneChestReward(Source);
        if (!HasRoomFor(chest) || !Pay(price))
            return null;

        if (price.Quantity != 0)
            SocialManager.Instance.analytics.BuyRunes(IsSmall(chest), isForKeys: price.ItemType == ItemType.RuneKey);
        return Draw(chest.Quantity, price.Quantity == 0 ? GiftSource : Source);
    }

    /// <summary>Opens a chest free of charge, as the reward for a video. Works even if the rune bag is full.</summary>
    public static RuneDraw OpenAsGift(RuneSummomItemData chest)
    {
        Shop.ClaimOpenRuneChestReward(Source);
        return Draw(chest.Quantity, GiftSource);
    }

    /// <summary>Draws the same number of new runes to replace the drawn ones. Null if the player has already taken those.</summary>
    public static RuneDraw? Exchange(RuneDraw draw) =>
        !Waits(draw) ? null : Draw(draw.Runes.Count, draw.Runes.Count == 1 ? GiftSource : draw.Source);

    /// <summary>Puts the drawn runes into the rune bag. Does nothing if they are there already.</summary>
    public static void Claim(RuneDraw draw)
    {
        if (Waits(draw))
            Shop.ClaimOpenRuneChestReward(draw.Source);
    }

    /// <summary>True if the rune bag has room for the runes. If not, tells the player, and offers a larger bag if there is one.</summary>
    static bool HasRoomFor(RuneSummomItemData chest)
    {
        var hasRoom = !User.Accessories.RuneData.CheckLimitNumber(chest.Quantity);
        if (!hasRoom)
            RuneUtils.ExpandRuneBag(isRequire: true);
        return hasRoom;
    }

    static bool Waits(RuneDraw draw) => Shop.OpenRuneReward == draw.Runes;

    static bool Pay(BaseItem price)
    {
        if (price.Quantity != 0)
            return User.MoneyData.CheckCanBuyItem(price, isShowNotifyPopup: true) && RewardUtils.Pay([price], Source);

        var isFree = Shop.CheckCanFreeOpenRune();
        if (isFree)
            Shop.SetTimeFreeOpenRune(TimeManager.NowInSeconds + ConfigStatics.RUNE_FREE_OPEN_TIME);
        return isFree;
    }

    static RuneDraw Draw(int count, string source)
    {
        var runes = RuneUtils.SummonRune(count);
        var isBig = count > 1;
        if (isBig)
            runes[0].Star = BonusStars - 1;

        Shop.OpenRuneReward = runes;
        Shop.AddStackSaveData();
        User.AutoSaveToCloud("[Rune] Back up when open rune chest");
        EventDispatcher.Instance.PostEvent(EventID.SummonRune, runes);
        if (isBig)
            EventDispatcher.Instance.PostEvent(EventID.OpenGoldenRune, runes);
        return new RuneDraw(runes, source);
    }
}

/// <summary>The runes from a chest, and the source that analytics reports for them when the player takes them.</summary>
public sealed record RuneDraw(List<RuneItem> Runes, string Source);
