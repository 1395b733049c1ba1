namespace Lampway;

/// <summary>An offer that pays in several parts. The first of its rows in the table is the offer, the others are its <see cref="Gifts"/>.</summary>
public abstract class PlanItemData(Row row) : ShopItemData(row)
{
    public readonly List<RewardItemData> Gifts = [];

    readonly Row _offer = row;

    /// <summary>How many payments the plan makes, one for each day or map. They are numbered from 0.</summary>
    public abstract int NumberOfPayments { get; }

    /// <summary>The source that analytics reports for claimed payments.</summary>
    protected abstract string Source { get; }

    protected static ShopData Shop => BaseUser.Instance.ShopData;

    public override void AddData(Row row)
    {
        if (row != _offer)
            Gifts.Add(new RewardItemData(row.Int("id", or: 0), row.Int("quantity", or: 0), BadCells.Forgive(or => row.Enum<ItemType>("type", or), ItemType.Ruby)));
    }

    /// <summary>What the plan pays, summed up under titles for the player, such as at once or in total.</summary>
    public abstract IReadOnlyList<(string Title, IReadOnlyList<BaseItem> Items)> SumUp();

    public abstract string TitleOf(int payment);
    public abstract List<BaseItem> GiftsOf(int payment);
    public abstract bool IsClaimed(int payment);

    /// <summary>True if the player can claim this payment (from 0) now. There is one for each day or won map.</summary>
    public abstract bool IsDue(int payment);

    /// <summary>True while the time for this payment (from 0) hasn't come yet.</summary>
    public virtual bool IsLocked(int payment) => !IsClaimed(payment) && !IsDue(payment);

    public bool HasDue => Enumerable.Range(0, NumberOfPayments).Any(IsDue);

    public int CountLeft() => Enumerable.Range(0, NumberOfPayments).Count(payment => !IsClaimed(payment));

    /// <summary>Grants a payment of the savings or growth plan (from 0). False if the player can't claim it now.</summary>
    public bool Claim(int payment)
    {
        var gifts = GiftsOf(payment);
        if (!Note(payment))
            return false;

        RewardUtils.AddData(gifts, isSaveData: true, Source, $"{payment + 1}");
        EventManager.InvestClaim(payment);
        return true;
    }

    /// <summary>What a purchase gives besides the plan's own gifts: loyalty stamps and, from the Grand Market, additional gifts.</summary>
    protected List<BaseItem> GetExtras() => OnSale is { vipPoint: > 0 } offer ? [.. offer.GetGiftsConfig(), offer.GetVipPointItem()!] : OnSale.GetGiftsConfig();

    /// <summary>Marks a payment (from 0) as claimed. False if the player can't claim it now.</summary>
    protected abstract bool Note(int payment);
}

/// <summary>A savings plan. Gives its first gift at once, and its second in parts, over <see cref="ShopItemData.DayNumberReceive"/> days.</summary>
public class InvestItemData(Row row) : PlanItemData(row)
{
    public InvestData Progress => IsBig ? Shop.InvestBig : Shop.InvestSmall;

    /// <summary>The offer to buy. While the Grand Market is open, it is the market's version, which has additional gifts.</summary>
    public override ShopItemData OnSale => EventService.Instance.CheckEventOnlineOpen(EventType.BlackFriday, canOpenNotInternet: false)
        ? BaseData.Instance.EventData.blackFridayBundle.FirstOrDefault(offer => offer.ItemType == MarketType) ?? this
        : this;

    public override int NumberOfPayments => DayNumberReceive;
    protected override string Source => IsBig ? "shop_invest_big" : "shop_invest_small";

    bool IsBig => ItemType == ItemType.InvestBig;
    ItemType MarketType => IsBig ? ItemType.BlackFridayInvestPremium : ItemType.BlackFridayInvestNormal;

    public BaseItem GetGiftPurchase() => new(Gifts[0]);

    /// <summary>What the plan itself gives at once. If an earlier plan is still running when a late payment arrives, also the rest of that.</summary>
    public List<BaseItem> GetGiftsPurchase() => Progress.CheckInvestOpen()
        ? [GetGiftPurchase(), .. Enumerable.Range(0, NumberOfPayments).Where(payment => !IsClaimed(payment)).SelectMany(GiftsOf)]
        : [GetGiftPurchase()];

    public override IReadOnlyList<(string Title, IReadOnlyList<BaseItem> Items)> SumUp()
    {
        var atOnce = GetGiftPurchase();
        var extras = GetExtras();
        return
        [
            (LocalizeUtils.GetText(LocalizeKey.PLAN_AT_ONCE), [atOnce, .. extras]),
            (LocalizeUtils.GetText(LocalizeKey.PLAN_DAILY), GiftsOf(0)),
            (LocalizeUtils.GetText(LocalizeKey.PLAN_IN_TOTAL), [new BaseItem(atOnce.Id, atOnce.Quantity + Gifts[1].Quantity, atOnce.ItemType), .. extras]),
        ];
    }

    public override string TitleOf(int payment) =>
        LocalizeUtils.GetFormattedText(LocalizeKey.FIX_FORMAT_DAY, LocalizeUtils.GetText(LocalizeKey.DAY_NAME), payment + 1);

    /// <summary>The payment for a day (from 0). The last day also pays what can't be divided evenly.</summary>
    public override List<BaseItem> GiftsOf(int payment)
    {
        var all = Gifts[1];
        var share = all.Quantity / DayNumberReceive;
        return [new BaseItem(all.Id, payment < DayNumberReceive - 1 ? share : all.Quantity - share * payment, all.ItemType)];
    }

    public override bool IsClaimed(int payment) => Progress.CheckDayClaimed(payment + 1);

    public override bool IsDue(int payment) => Progress.CheckCanClaim(payment + 1);

    protected override bool Note(int payment) => Progress.AddDayClaim(payment + 1);
}

/// <summary>One of the 30 days of the Treasure Month, and the gems or crystals that it brings. Nothing pays them out yet.</summary>
public class InvestDayData(Row row) : InvestItemData(row)
{
    public override List<BaseItem> GiftsOf(int payment) => [GetGiftItem()];
    public override bool IsClaimed(int payment) => payment < Shop.InvestDay;
    public override bool IsDue(int payment) => false;
    public override bool IsLocked(int payment) => payment > Shop.InvestDay;
    protected override bool Note(int payment) => false;
}

/// <summary>The growth plan, which pays for each won map. Its <see cref="PlanItemData.Gifts"/> only show the sum of all payments.</summary>
public class GrowthItemData(Row row) : PlanItemData(row)
{
    public readonly List<QuestItemData> QuestData = [];

    public override int NumberOfPayments => QuestData.Count;
    protected override string Source => QuestManager.Instance.GetQuest(QuestType.GrowthPackage).Kind.Source;

    public void AddQuestData(IEnumerable<QuestItemData> quests) => QuestData.AddRange(quests);

    /// <summary>Copies of the rewards for a quest; empty if there is no such quest.</summary>
    public List<RewardItemData> GetGiftQuest(int index) =>
        QuestData.ElementAtOrDefault(index)?.GetRawRewards()?.FirstOrDefault()?.ConvertAll(gift => new RewardItemData(gift.Id, gift.Quantity, gift.Type)) ?? [];

    public override IReadOnlyList<(string Title, IReadOnlyList<BaseItem> Items)> SumUp() =>
        [(LocalizeUtils.GetText(LocalizeKey.PLAN_AT_ONCE), GetExtras()), .. Gifts.ConvertAll(gift => TotalOf(new BaseItem(gift)))];

    public override string TitleOf(int payment) => LocalizeUtils.GetFormattedText(LocalizeKey.NAME_QUEST_GROWTH_PACKAGE, QuestData[payment].Victims[0]);

    public override List<BaseItem> GiftsOf(int payment) => GetGiftQuest(payment).ConvertAll(gift => new BaseItem(gift));

    public override bool IsClaimed(int payment) => QuestOf(payment)?.IsReceived == true;

    public override bool IsDue(int payment) => QuestOf(payment)?.CanReceive == true;

    protected override bool Note(int payment) => Shop.GrowthData.SetQuestReceived(QuestData[payment].Id);

    static (string, IReadOnlyList<BaseItem>) TotalOf(BaseItem item) =>
        (LocalizeUtils.GetFormattedText(LocalizeKey.PLAN_TOTAL_OF, LocalizeUtils.GetItemName(item, isShowQuantity: false)), [item]);

    QuestItem? QuestOf(int payment) => Shop.GrowthData.GetQuest(QuestData[payment].Id);
}
