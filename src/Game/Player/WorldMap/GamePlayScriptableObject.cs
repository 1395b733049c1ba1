namespace Lampway;

/// <summary>What a won battle pays beyond the gems of its level.</summary>
public class GamePlayScriptableObject
{
    /// <summary>What a video multiplies a victory's gems by, for the first video of the day, the second, and so on.</summary>
    public List<int> numberMultiplierReward = [];

    public TextFile topazRewardTable = null!;

    /// <summary>By difficulty.</summary>
    public IReadOnlyList<BaseItem> dailyDungeonTopazRewards => field ??= CSVReader.ReadItems(topazRewardTable);

    /// <summary>Outside the list, its last entry.</summary>
    public int GetNumberMultiplierReward(int index) => index >= 0 && index < numberMultiplierReward.Count ? numberMultiplierReward[index] : numberMultiplierReward[^1];

    public BaseItem GetDailyDungeonTopazReward(DifficultyType difficulty) => dailyDungeonTopazRewards[(int)difficulty];
}
