namespace Lampway.Tests;

/// <summary>Base of tests that last several days. They begin at noon on Thursday, 1 January.</summary>
public abstract class CalendarTest : ProfileTest
{
    protected static long Now => TimeManager.NowInSeconds;

    protected void Sleep(long seconds) => Host.Sleep(TimeSpan.FromSeconds(seconds));

    /// <summary>Returns after so many days. Only what the new day saves by itself is kept.</summary>
    protected void NextDay(int days = 1)
    {
        SyncClock();
        Reload();
        Sleep(days * Day);
        User.Daily.RefreshData();
        Reload();
    }

    /// <summary>Opens the world map in a state in which no popup opens by itself.</summary>
    protected void ComeToQuietMap()
    {
        KeepMapQuiet();
        Do(() => Scenes.GoHome());
        Player.Step(.3f);   // until the new day has begun
    }

    /// <summary>Keeps lessons, the daily gift and offers from opening by themselves on the world map.</summary>
    protected static void KeepMapQuiet()
    {
        SyncClock();
        FinishLessons();
        User.Daily.Rollup.SetFirstOpened(true);
        HaveSeenOffers();
    }

    /// <summary>Closes everything over the map, and returns to it from another screen. A new day can begin then.</summary>
    protected void ComeBackToMap()
    {
        Do(Scenes.CloseAllPopUp);
        if (Front == SceneNameConstants.WORLD_MAP)
            Do(() => Scenes.AddScreen(SceneNameConstants.HERO_ROOM));
        while (Front != SceneNameConstants.WORLD_MAP)
            Do(() => Scenes.Close());
        HaveSeenOffers();
        Player.Step(.3f);
    }

    /// <summary>Marks all of the guide's lessons on the map as finished.</summary>
    protected static void FinishLessons()
    {
        for (var lesson = AnyTutorialConstants.GROUP_0; lesson < 10; lesson++)
            User.TutorialData.AddFullGroupTutorialFollowId(lesson);
        User.TutorialData.AddStackSaveData();
    }

    /// <summary>Marks all offers as seen, so that none opens by itself.</summary>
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

    /// <summary>True if the open pass shows a reward that can be claimed, without scrolling.</summary>
    protected static bool SeesRewardOfPass()
    {
        var pass = World.Current.First<PassUI>()!;
        List<PassRewardUI> rewards = [];
        pass.Node.GetAll(rewards);
        return rewards.Exists(reward => reward.claim.Active && PlaceOf(reward.claim) is var place && place.Within(PlaceOf(pass.steps.Node)) == place);

        static Rect PlaceOf(Node widget) => PlaceOnScreen(widget.Get<Box>()!);
    }
}
