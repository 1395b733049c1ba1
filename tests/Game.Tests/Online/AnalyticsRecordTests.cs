/*
 * Checks for a new day twice on one day and once three days later, then loads the data again: two
 * days must be counted, and the start must be the first.
 */
namespace Lampway.Tests;

public class AnalyticsRecordTests : ProfileTest
{
    [Test]
    public void A_day_of_play_counts_once_and_the_first_start_is_remembered()
    {
        var analytics = User.AnalyticData;
        var start = TimeManager.NowInSeconds;
        Load(("analytics_data", "{'21':0}"));
        analytics.CheckAndSetDailyDay();
        analytics.CheckAndSetDailyDay();

        Host.Sleep(TimeSpan.FromDays(3));
        analytics.CheckAndSetDailyDay();
        User.LoadData();

        Assert.That((analytics.NumberDayPlay, analytics.StartGameTime), Is.EqualTo((2, start)));
    }
}
