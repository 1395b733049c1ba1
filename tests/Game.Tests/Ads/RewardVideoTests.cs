namespace Lampway.Tests;

public class RewardVideoTests : DesignTest
{
    [Test]
    public void The_rows_of_a_video_are_merged_at_the_place_of_its_kind()
    {
        new DailyGiftDataLoader { dailyGift = File("id"), rewardVideo = File("id,gift", "3,0@5@Ruby", "SpeedUp,", "WorldMapReward1,2@1@Power") }.LoadData();

        var video = Data.GetLocalData<RewardVideoData>(LocalDataType.AdsRewardVideo, 3)!;
        Assert.That((video.rewardId, GiftTests.Written(video.Gifts.Select(it => new BaseItem(it)))), Is.EqualTo((RewardVideoType.WorldMapReward1, "0_5_Ruby 2_1_Power")));
    }
}
