namespace Lampway;

/// <summary>An offer that pays out bit by bit. Its first row is the offer, each further one a reward.</summary>
public abstract class PlanItemData(Row row) : ShopItemData(row)
{
    public readonly List<RewardItemData> Gifts = [];

    readonly Row _offer = row;

    public override void AddData(Row row)
    {
        if (row != _offer)
            Gifts.Add(new RewardItemData(row));
    }

    public RewardItemData? GetGiftIndex(int index) => Gifts.ElementAtOrDefault(index);
}

/// <summary>Pays its first gift at once, and its second in equal shares over <see cref="ShopItemData.DayNumberReceive"/> days.</summary>
public class InvestItemData(Row row) : PlanItemData(row)
{
    public BaseItem GetGiftPurchase() => new(Gifts[0]);
}

/// <summary>Pays for maps that are won. Its gifts only show what its quests pay in all: gems, then crystals.</summary>
public class GrowthItemData(Row row) : PlanItemData(row)
{
    public readonly List<QuestItemData> QuestData = [];

    public void AddQuestData(IEnumerable<QuestItemData> quests) => QuestData.AddRange(quests);

    /// <summary>Copies of what that quest pays; none if there is no such quest.</summary>
    public List<RewardItemData> GetGiftQuest(int index) =>
        QuestData.ElementAtOrDefault(index)?.GetRawRewards()?.FirstOrDefault()?.ConvertAll(gift => new RewardItemData(gift.Id, gift.Quantity, gift.Type)) ?? [];
}
