namespace Lampway.Tests;

/// <summary>A profile that is played over days. It begins at noon on Thursday, 1 January.</summary>
public abstract class CalendarTest : ProfileTest
{
    protected static long Now => TimeManager.NowInSeconds;

    protected void Sleep(long seconds) => Host.Sleep(TimeSpan.FromSeconds(seconds));

    /// <summary>The player comes back that much later, and only what the new day saves stays.</summary>
    protected void NextDay(int days = 1)
    {
        SyncClock();
        Reload();
        Sleep(days * Day);
        User.Daily.RefreshData();
        Reload();
    }

    /// <summary>Nothing opens by itself there.</summary>
    protected void ComeToQuietMap()
    {
        SyncClock();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        User.TutorialData.AddFullGroupTutorialFollowId(AnyTutorialConstants.GROUP_3);
        User.TutorialData.AddFullGroupTutorialFollowId(AnyTutorialConstants.GROUP_4);
        User.Daily.Rollup.SetFirstOpened(true);
        HaveSeenOffers();
        Do(() => Scenes.GoHome());
    }

    /// <summary>None opens by itself in this run.</summary>
    protected static void HaveSeenOffers()
    {
        foreach (var offer in MapOffers.All.OfType<BundleOffer>())
        {
            foreach (var row in offer.AllRows)
                offer.DataOf(row).FirstOpened = true;
        }
    }

    protected void FetchRemoteSettings()
    {
        var config = GameRemoteConfig.Instance;
        World.Step(1);
        Assert.That(config.canRemote, "The remote settings don't arrive");
    }
}
