namespace Lampway;

/// <summary>What victories give besides the gems of the level.</summary>
public class GamePlayScriptableObject
{
    /// <summary>By how much a video multiplies the gems of a victory, for the first video of a day, the second, and so on.</summary>
    public List<int> numberMultiplierReward = [];

    public TextFile topazRewardTable = null!;

    /// <summary>The rewards for the topaz depths, by difficulty.</summary>
    public IReadOnlyList<BaseItem> dailyDungeonTopazRewards => field ??= CSVReader.ReadItems(topazRewardTable);

    /// <summary>The multiplier for the video with that index. Indices outside the list get the last one.</summary>
    public int GetNumberMultiplierReward(int index) => index >= 0 && index < numberMultiplierReward.Count ? numberMultiplierReward[index] : numberMultiplierReward[^1];

    public BaseItem GetDailyDungeonTopazReward(DifficultyType difficulty) => dailyDungeonTopazRewards[(int)difficulty];
}
