namespace Lampway;

/// <summary>What victories in the Topaz Mine give, and by what factors a video after a battle gives its gems again.</summary>
public class GamePlayScriptableObject
{
    /// <summary>
    /// The factors by which a video can give a campaign battle's gems again, if the player hadn't won the map at that difficulty before. The first
    /// is for the day's first video after a battle, the second for the next, and so on. On nightmare and hell, only the first is used.
    /// </summary>
    public List<int> numberMultiplierReward = [];

    public TextFile topazRewardTable = null!;

    /// <summary>The rewards for a victory in the Topaz Mine, by difficulty.</summary>
    public IReadOnlyList<BaseItem> dailyDungeonTopazRewards => field ??= CSVReader.ReadItems(topazRewardTable);

    /// <summary>The factor by which a video gives gems again, from <see cref="numberMultiplierReward"/>. Beyond its end, the last one.</summary>
    public int GetNumberMultiplierReward(int index) => index >= 0 && index < numberMultiplierReward.Count ? numberMultiplierReward[index] : numberMultiplierReward[^1];

    public BaseItem GetDailyDungeonTopazReward(DifficultyType difficulty) => dailyDungeonTopazRewards[(int)difficulty];
}
