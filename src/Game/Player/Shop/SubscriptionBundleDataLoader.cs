namespace Lampway;

/// <summary>Reads the plans: offers that pay the player after the purchase, for each day or for each map won.</summary>
public sealed class SubscriptionBundleDataLoader : DataLoader
{
    public TextFile subscriptionBundle = null!, growthQuest = null!;

    /// <summary>The Treasure Month: `giftInvest` has its days, `shopInvest` the offer.</summary>
    public TextFile giftInvest = null!, shopInvest = null!;

    public override void LoadData()
    {
        Register(LocalDataType.GiftInvest, giftInvest, row => new InvestDayData(row));
        Register(LocalDataType.ShopInvest, shopInvest, row => new ShopItemData(row));
        var plans = Register(LocalDataType.ShopSubcription, CSVReader.ReadGroups(subscriptionBundle, (row, _) => PlanOf(row), continues: true));
        if (plans.OfType<GrowthItemData>().FirstOrDefault() is not { } growth)
            return;

        growth.AddQuestData(CSVReader.ReadItemLocalData(growthQuest, row => new QuestItemData(row)));
        Data.configQuest.MaxNumberGrowthQuest = QuestDataLoader.CountIds(growth.QuestData);
    }

    static PlanItemData? PlanOf(Row row) => row.Enum<ItemType>("type") switch
    {
        ItemType.Invest or ItemType.InvestBig => new InvestItemData(row),
        ItemType.Growth => new GrowthItemData(row),
        _ => null,
    };
}
