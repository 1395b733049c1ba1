namespace Lampway;

/// <summary>What a won battle pays beyond the gems of its level.</summary>
public class GamePlayScriptableObject
{
    /// <summary>What a video multiplies a victory's gems by, for the first video of the day, the second, and so on.</summary>
    public List<int> numberMultiplierReward = [];

    public TextFile topazRewardTable = null!, findTable = null!, firstGemTable = null!;

    /// <summary>By difficulty.</summary>
    public IReadOnlyList<BaseItem> dailyDungeonTopazRewards => field ??= CSVReader.ReadItems(topazRewardTable);

    /// <summary>By map of the campaign: the runes that its first victory finds, each by itself.</summary>
    public ILookup<int, RuneItem> finds => field ??= CSVReader.Read(findTable)
        .SelectMany(row => Enumerable.Repeat((Map: row.Int("map_id"), Rune: new RuneItem(row.Enum<RuneType>("rune"), row.Int("star"), row.Int("level"))), row.Int("quantity")))
        .ToLookup(find => find.Map, find => find.Rune);

    Table FirstGems => field ??= CSVReader.Read(firstGemTable);

    /// <summary>The gems that the first victory on a map pays in all, more with each map and difficulty.</summary>
    public int GetFirstGems(int mapId, DifficultyType difficulty) =>
        FirstGems[(int)difficulty].Int("first_map") + FirstGems[(int)difficulty].Int("more_each_map") * (mapId - 1);

    /// <summary>Outside the list, its last entry.</summary>
    public int GetNumberMultiplierReward(int index) => index >= 0 && index < numberMultiplierReward.Count ? numberMultiplierReward[index] : numberMultiplierReward[^1];

    public BaseItem GetDailyDungeonTopazReward(DifficultyType difficulty) => dailyDungeonTopazRewards[(int)difficulty];
}
