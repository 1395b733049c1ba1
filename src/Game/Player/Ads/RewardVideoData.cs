namespace Lampway;

/// <summary>What the player watches a video for.</summary>
public enum RewardVideoType
{
    CampaignBonus = 0,
    TournamentEnergy = 1,
    WorldMapReward0 = 2,
    WorldMapReward1 = 3,
    WorldMapReward2 = 4,
    ReduceTimeUpgradeCrystalMine = 5,
    CollectDoubleCrystal = 6,
    SpeedUp = 7,
    None = 8,
}

/// <summary>The gifts that one kind of video pays.</summary>
public class RewardVideoData(RewardVideoType kind, IEnumerable<Row> rows) : RewardItemData((int)kind, 0, ItemType.RewardVideo)
{
    public readonly RewardVideoType rewardId = kind;
    public readonly List<RewardItemData> Gifts = [.. rows.Where(row => row.Has("gift")).Select(row => row.Item("gift"))];
}
