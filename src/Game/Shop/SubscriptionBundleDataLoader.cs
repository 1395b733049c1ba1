/*
 * Builds the list of plans from one table and registers it. If there is a growth plan, the quests
 * of a second table are attached to it and their ids counted for the quest settings; without one
 * that table isn't read.
 */
namespace Lampway;

/// <summary>Reads the plans that pay out over days or maps.</summary>
public sealed class SubscriptionBundleDataLoader : DataLoader
{
    public TextFile subscriptionBundle = null!, growthQuest = null!;

    public override void LoadData()
    {
        var plans = Register(LocalDataType.ShopSubcription, ReadPlans());
        if (plans.OfType<GrowthItemData>().FirstOrDefault() is not { } growth)
            return;

        growth.AddQuestData(CSVReader.ReadItemLocalData(growthQuest, row => new QuestItemData(row)));
        Data.configQuest.MaxNumberGrowthQuest = QuestDataLoader.CountIds(growth.QuestData);
    }

    /// <summary>A plan's place is its id. A row without a number belongs to the plan above it.</summary>
    List<PlanItemData> ReadPlans()
    {
        List<PlanItemData> plans = [];
        var id = 0;
        foreach (var row in CSVReader.Read(subscriptionBundle))
        {
            id = row.Int(CSVReader.GroupColumn, or: id);
            if (plans.Find(it => it.Id == id) is { } plan)
            {
                plan.AddData(row);
                continue;
            }

            // Grows the list until the place exists: if only plan 0 is there, a row numbered 2
            // fills places 1 and 2. A type unknown to PlanOf adds nothing, and the row is dropped.
            while (plans.Count <= id && PlanOf(row) is { } next)
                plans.Add(next);
            plans.ElementAtOrDefault(id)?.Id = id;
        }
        return plans;
    }

    static PlanItemData? PlanOf(Row row) => row.Enum<ItemType>("type") switch
    {
        ItemType.Invest or ItemType.InvestBig => new InvestItemData(row),
        ItemType.Growth => new GrowthItemData(row),
        _ => null,
    };
}
