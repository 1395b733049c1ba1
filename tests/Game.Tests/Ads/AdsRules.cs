namespace Lampway.Tests;

/// <summary>Checks that every place for videos and every kind of video has its row.</summary>
[FindsWrongCell("design/ads/ad_limits", 1, "placement_id", "END_GAME")]
[MayBeEmpty("design/ads/video_rewards", "gift")]
public class AdsRules : DesignRules
{
    public override void Check()
    {
        Videos();
        AdLimits();
    }

    void Videos()
    {
        var table = Table("design/ads/video_rewards");
        foreach (var kind in DataUtils.GetEnumValues<RewardVideoType>())
            Need(table.Any(row => row.Enum<RewardVideoType>("id") == kind), table, $"it has no row for {kind}");

        foreach (var row in table)
        {
            var place = row.Enum<RewardVideoType>("id") - RewardVideoType.WorldMapReward0;
            if (place is < 0 or >= ConfigStatics.REWARD_VIDEO_MAX_VIEW)
            {
                Need(!row.Has("gift"), row, "gift", "only the videos of the world map pay from this table");
                continue;
            }
            var gift = new BaseItem(row.Item("gift"));
            Reward(row, "gift", gift);
            Need(GiftRules.IsShowable(gift), row, "gift", GiftRules.NotShowable);
            HasText(row, "id", LocalizeKey.SOCIAL_SHARE + (place + 1));
        }
    }

    // A place without a row would have no limit.
    void AdLimits()
    {
        var table = Table("design/ads/ad_limits");
        RowCount(table, Enum.GetValues<AdsPlacementType>().Length);
        Unique(table, "placement_id");
        foreach (var row in table)
            Range(row, "limit", new AdsLimitData(row).Placment == AdsPlacementType.DAILY_GIFT ? ConfigStatics.REWARD_VIDEO_MAX_VIEW : 0);
    }
}
