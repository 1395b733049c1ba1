namespace Lampway.Balance;

/// <summary>
/// What a simulated player does with runes between battles: opens chests, gives each hero the runes that make them strongest, and raises those with
/// crystals. Crystals also buy heroes, and gems improve the mine that they come from.
/// </summary>
static class RuneWork
{
    /// <summary>The first mine level that holds a night's crystals. The player saves for it first, and after that for chests.</summary>
    const int GoodMine = 4;

    /// <summary>The level to which the player brings all worn runes. After that, crystals are better spent on an antique.</summary>
    const int GoodLevel = 10;

    const string Source = "life";

    static BaseUser User => BaseUser.Instance;
    static RuneData Bag => User.Accessories.RuneData;

    public static void Do(Savings savings)
    {
        BuildMine(savings);
        OpenChests(savings);
        foreach (var rune in Bag.GetBagRunes())
            Bag.ComposeRune(rune);
        foreach (var hero in User.InfoData.GetListHero().Where(hero => hero.IsUnlock).OrderByDescending(hero => DataUtils.GetCombatPowerHero(hero.Id)))
            Dress(hero.Id);
        while (Bag.Runes.Where(rune => rune.HasEquip && rune.Level < GoodLevel).MinBy(rune => (rune.Level, -rune.Star)) is { } weakest && Bag.EnhanceRune(weakest) != null) { }
        BuyAntiques();
        if (Bag.CheckLimitNumber(1))
            RuneUtils.Sell(RuneUtils.WorstFirst().Where(rune => !RuneUtils.IsValuable(rune)).Take(Bag.LimitNumber / 2));
    }

    static void BuildMine(Savings savings)
    {
        var mine = User.CrystalMine;
        if (mine.level >= GoodMine || mine.IsUpgrading() || mine.NextLevel is not { } next || next.gemCost > savings.ForRunes)
            return;

        RewardUtils.AddSpentData(new BaseItem(0, next.gemCost, ItemType.Ruby), isSaveData: true, Source);
        savings.ForRunes -= next.gemCost;
        mine.Upgrade(next);
    }

    /// <summary>Opens chests while they are affordable. Spends gems on them only once the crystal mine is good enough.</summary>
    static void OpenChests(Savings savings)
    {
        var chest = BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0)!;
        while (!Bag.CheckLimitNumber(1))
        {
            var price = RuneChest.PriceOf(chest);
            var gems = price.ItemType == ItemType.Ruby ? price.Quantity : 0;
            if ((gems > 0 && (User.CrystalMine.level < GoodMine || gems > savings.ForRunes)) || RuneChest.Open(chest, price) is not { } draw)
                return;

            RuneChest.Claim(draw);
            savings.ForRunes -= gems;
        }
    }

    /// <summary>Buys the cheapest hero that the shop sells for crystals, if one is there and affordable.</summary>
    static void BuyAntiques()
    {
        var heroes = from offer in BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopAncient)
                     where offer.GetHeros().Count > 0 && offer.IsPassCondition() && !OfferKind.IsOwned(offer)
                     select offer;
        if (heroes.MinBy(offer => offer.itemBuyQuantity) is { } wish && User.MoneyData.CheckCanBuyItem(wish.GetSpentItem()))
            RewardUtils.Buy(wish.GetSpentItem(), wish.GetGifts(), Source);
    }

    /// <summary>Puts into each of a hero's slots the rune that makes the hero strongest.</summary>
    static void Dress(int hero)
    {
        for (var slot = 0; slot < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; slot++)
        {
            if (Bag.GetRunes().MaxBy(rune => RuneWorth.GetGain(hero, With(rune))) is { } best && RuneWorth.GetGain(hero, With(best)) > 0)
                Bag.PutOn(best, hero, slot);

            List<RuneItem> With(RuneItem rune) => Bag.GetHeroRunesWith(rune, hero, slot);
        }
    }
}
