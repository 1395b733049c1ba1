namespace Lampway;

/// <summary>A node in a tree of chances. A draw walks down from it, by weight, to one reward.</summary>
public class RandomItemLocalData : BaseItemData
{
    public readonly float ratePoint;         // its weight among its siblings
    public readonly int minimum, maximum;    // how much it gives: at least the one, and less than the other
    public readonly List<RandomItemLocalData> ItemsData = [];

    public RandomItemLocalData(Row row) : base(row)
    {
        ratePoint = row.Float("rate_point", or: 0);
        minimum = row.Int("minimum", or: 0);
        maximum = row.Int("maximum", or: 0);
    }

    // A root, which is no reward itself.
    RandomItemLocalData(List<RandomItemLocalData> groups) : base(0, 1, (int)ItemType.None)
    {
        ItemsData = groups;
        CalculateRatePercent();
    }

    /// <summary>Where its share of its parent's draws begins, from 0 to 1.</summary>
    public float ratePercent { get; private set; }

    /// <summary>A whole table as one tree: a draw picks a group, by the weight of its first row, and then a row of that group.</summary>
    public static RandomItemLocalData ReadTree(TextFile table) => new(CSVReader.ReadGroups(table, (row, _) => new RandomItemLocalData(row)));

    public override void AddData(Row row) => ItemsData.Add(new RandomItemLocalData(row));

    /// <summary>Turns the weights below this node into shares.</summary>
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

    /// <summary>The one into whose share that draw falls.</summary>
    public static RandomItemLocalData? GetRandomItem(float ratePercent, List<RandomItemLocalData> itemsData) =>
        itemsData.FindLast(item => item.ratePercent <= ratePercent) ?? itemsData.FirstOrDefault();

    /// <summary>A leaf gives its reward as often as its quantity says; any other node that of each child, once.</summary>
    public List<BaseItem> Gifts()
    {
        var givers = ItemsData.Count > 0 ? ItemsData : Enumerable.Repeat(this, Math.Max(Quantity, 0));
        return [.. givers.SelectMany(RewardUtils.GetGifts)];
    }
}
