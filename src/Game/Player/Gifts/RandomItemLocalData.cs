namespace Lampway;

/// <summary>
/// A node in a tree of random rewards. A draw begins at the root and chooses a branch at each node, by weight, until it reaches a reward.
/// </summary>
public class RandomItemLocalData : BaseItemData
{
    public readonly float ratePoint;         // the node's weight among its siblings
    public readonly int minimum, maximum;    // the least amount and, if higher, one more than the most. Custom items ignore both
    [Kept] public readonly int LimitNumber;
    public readonly List<RandomItemLocalData> ItemsData = [];

    public RandomItemLocalData(Row row) : base(row)
    {
        ratePoint = row.Float("rate_point", or: 0);
        minimum = row.Int("minimum", or: 0);
        maximum = row.Int("maximum", or: 0);
        LimitNumber = row.Int("limit_number", or: 0);
    }

    // Creates the root of a tree, which is no reward itself.
    RandomItemLocalData(List<RandomItemLocalData> groups) : base(0, 1, (int)ItemType.None)
    {
        ItemsData = groups;
        CalculateRatePercent();
    }

    /// <summary>Where this node's share among its siblings begins, from 0 to 1.</summary>
    public float ratePercent { get; private set; }

    /// <summary>
    /// Reads a whole table as one tree. A draw first chooses a group of rows, by the weight of its first row, and then a row of that group.
    /// </summary>
    public static RandomItemLocalData ReadTree(TextFile table) => new(CSVReader.ReadGroups(table, (row, _) => new RandomItemLocalData(row)));

    public override void AddData(Row row) => ItemsData.Add(new RandomItemLocalData(row));

    /// <summary>Works out, from their weights, where the shares of the nodes below this one begin: see <see cref="ratePercent"/>.</summary>
    public void CalculateRatePercent()
    {
        var total = ItemsData.Sum(child => child.ratePoint);
        if (total <= 0)
        {
            Log.Error("sum rate point error");
            return;
        }

        var begin = 0f;
        foreach (var child in ItemsData)
        {
            child.ratePercent = begin;
            if (child.ItemsData.Count > 1)
                child.CalculateRatePercent();
            begin += child.ratePoint / total;
        }
    }

    public List<BaseItem> GetRandomGift() =>
        ItemsData.Count > 1 ? GetRandomItem(RandomUtils.Range(0f, 1f), ItemsData)!.GetRandomGift() : Gifts();

    /// <summary>The item whose share contains the drawn number, from 0 to 1; null if there are no items.</summary>
    public static RandomItemLocalData? GetRandomItem(float ratePercent, List<RandomItemLocalData> itemsData) =>
        itemsData.FindLast(item => item.ratePercent <= ratePercent) ?? itemsData.FirstOrDefault();

    /// <summary>The reward as many times as its quantity says or, if this node has children, the reward of each child once.</summary>
    public List<BaseItem> Gifts()
    {
        var givers = ItemsData.Count > 0 ? ItemsData : Enumerable.Repeat(this, Math.Max(Quantity, 0));
        return [.. givers.SelectMany(RewardUtils.GetGifts)];
    }
}
