using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in an upgrade tree. The id is an <see cref="UpgradeType"/> or a <see cref="PowerType"/>.</summary>
public class Upgrade : BaseItem
{
    [JsonProperty("l")] public int Level;                // how many nodes are open, from the first one on
    [JsonProperty("11")] public List<int>? itemLevels;   // the level of each node; 0 for those that the list lacks

    public int GetItemLevel(int index) => CalculateItemLevel(index)[index];

    public void SetItemLevel(int index, int level) => CalculateItemLevel(index)[index] = level;

    /// <summary>A copy of the tree in which the node with that index is open and has that level.</summary>
    public Upgrade With(int index, int level)
    {
        var other = new Upgrade { Id = Id, Level = Math.Max(Level, index + 1), itemLevels = [.. itemLevels ?? []] };
        other.SetItemLevel(index, level);
        return other;
    }

    public void ResetAllItemLevel() => itemLevels = itemLevels?.ConvertAll(_ => 0);

    /// <summary>Returns <see cref="itemLevels"/>, after adding zeros to it until it includes the node with that index.</summary>
    List<int> CalculateItemLevel(int index)
    {
        itemLevels ??= [];
        while (itemLevels.Count <= index)
            itemLevels.Add(0);
        return itemLevels;
    }
}
