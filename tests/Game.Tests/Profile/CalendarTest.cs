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
        FinishLessons();
        User.Daily.Rollup.SetFirstOpened(true);
        HaveSeenOffers();
        Do(() => Scenes.GoHome());
        Player.Step(.3f);   // the day begins
    }

    /// <summary>He leaves whatever lies over the map. When he is back there, a new day can begin.</summary>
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

    /// <summary>The guide has nothing left to say on the map.</summary>
    protected static void FinishLessons()
    {
        for (var lesson = AnyTutorialConstants.GROUP_0; lesson < 10; lesson++)
            User.TutorialData.AddFullGroupTutorialFollowId(lesson);
        User.TutorialData.AddStackSaveData();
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

    /// <summary>Whether he can claim a reward of the pass before him without moving its steps.</summary>
    protected static bool SeesRewardOfPass()
    {
        var pass = World.Current.First<PassUI>()!;
        List<PassRewardUI> rewards = [];
        pass.Node.GetAll(rewards);
        return rewards.Exists(reward => reward.claim.Active && PlaceOf(reward.claim) is var place && place.Within(PlaceOf(pass.steps.Node)) == place);

        static Rect PlaceOf(Node widget) => PlaceOnScreen(widget.Get<Box>()!);
    }
}
