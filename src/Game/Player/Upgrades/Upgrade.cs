using Newtonsoft.Json;

namespace Lampway;

/// <summary>How far the player has grown one upgrade tree; the id is its <see cref="UpgradeType"/> or <see cref="PowerType"/>.</summary>
public class Upgrade : BaseItem
{
    [JsonProperty("l")] public int Level;                // how many of its nodes are open, from the first on
    [JsonProperty("11")] public List<int>? itemLevels;   // by node, as far as one was ever asked for

    public int GetItemLevel(int index) => CalculateItemLevel(index)[index];

    public void SetItemLevel(int index, int level) => CalculateItemLevel(index)[index] = level;

    /// <summary>Another tree, which differs in that node.</summary>
    public Upgrade With(int index, int level)
    {
        var other = new Upgrade { Id = Id, Level = Math.Max(Level, index + 1), itemLevels = [.. itemLevels ?? []] };
        other.SetItemLevel(index, level);
        return other;
    }

    public void ResetAllItemLevel() => itemLevels = itemLevels?.ConvertAll(_ => 0);

    /// <summary>The levels, filled up with zeros as far as that node.</summary>
    List<int> CalculateItemLevel(int index)
    {
        itemLevels ??= [];
        while (itemLevels.Count <= index)
            itemLevels.Add(0);
        return itemLevels;
    }
}
