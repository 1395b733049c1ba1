namespace Lampway;

/// <summary>
/// The chests that draw runes. Price and draw are one step, and so is an exchange: whenever the game ends, the player has the one or the other.
/// What was drawn waits in <see cref="ShopData.OpenRuneReward"/> until he takes it.
/// </summary>
public static class RuneChest
{
    /// <summary>The first rune of the big chest always has three stars.</summary>
    public const int BonusStars = 3;

    const string Source = AnalyticsConstants.rune_summon, GiftSource = "rune_summon_ads";

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;

    /// <summary>It holds a single rune.</summary>
    public static bool IsSmall(RuneSummomItemData chest) => chest.Quantity == 1;

    /// <summary>Nothing while the small chest is free; else its keys, if the player has them, or gems.</summary>
    public static BaseItem PriceOf(RuneSummomItemData chest)
    {
        if (IsSmall(chest) && Shop.CheckCanFreeOpenRune())
            return new BaseItem(0, 0, ItemType.Ruby);

        var keys = chest.ItemChange;
        return new BaseItem(keys.Quantity > 0 && User.MoneyData.CheckCanBuyItem(new BaseItem(keys)) ? keys : chest.SummonSpent);
    }

    /// <summary>Takes the price and draws, or does neither and tells the player whether room or money is lacking. Runes that still wait come into the bag first.</summary>
    /// <param name="price">What the player has agreed to: see <see cref="PriceOf"/>.</param>
    public static RuneDraw? Open(RuneSummomItemData chest, BaseItem price)
    {
        Shop.ClaimOpenRuneChestReward(Source);
        if (!HasRoomFor(chest) || !Pay(price))
            return null;

        if (price.Quantity != 0)
            SocialManager.Instance.analytics.BuyRunes(IsSmall(chest), isForKeys: price.ItemType == ItemType.RuneKey);
        return Draw(chest.Quantity, price.Quantity == 0 ? GiftSource : Source);
    }

    /// <summary>The reward for a video: as if the chest had been free. A full bag takes it too.</summary>
    public static RuneDraw OpenAsGift(RuneSummomItemData chest)
    {
        Shop.ClaimOpenRuneChestReward(Source);
        return Draw(chest.Quantity, GiftSource);
    }

    /// <summary>Draws as many runes in place of those. Null if they no longer wait: then they are in the bag, and stay there.</summary>
    public static RuneDraw? Exchange(RuneDraw draw) =>
        !Waits(draw) ? null : Draw(draw.Runes.Count, draw.Runes.Count == 1 ? GiftSource : draw.Source);

    /// <summary>Puts the runes into the bag, once.</summary>
    public static void Claim(RuneDraw draw)
    {
        if (Waits(draw))
            Shop.ClaimOpenRuneChestReward(draw.Source);
    }

    /// <summary>Without room the player is offered more of it.</summary>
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

/// <summary>What a chest gave, and as what it is reported once the player has it.</summary>
public sealed record RuneDraw(List<RuneItem> Runes, string Source);
