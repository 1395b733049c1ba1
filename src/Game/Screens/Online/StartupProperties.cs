namespace Lampway;

/// <summary>Reports the player's progress to analytics, once per run. A new player's is only reported when they first open the world map.</summary>
public class StartupProperties : Component
{
    static BaseUser User => BaseUser.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;

    public override void Started() => Run(Report());

    IEnumerable<Wait> Report()
    {
        yield return Patience.ForBackend();
        yield return Wait.Until(() => User.IsDataLoaded && User.AnalyticData.timeUserOnline > 0);
        yield return Wait.NextTick;

        if (!User.UserInfoData.FirstOpen)
        {
            User.UserInfoData.SetFirstOpen();
            Analytics.FirstOpen();
        }
        DataStorage.Instance.ReloadData<LanguageDataLoader>();

        foreach (var tell in (Action[])
        [
            Analytics.HeroesOwned, Analytics.MaxNormalStage, Analytics.IapCount, Analytics.IapRevenue, Analytics.RemainingRuby, Analytics.RemainingTopaz,
            Analytics.RemainingStamina, Analytics.RemainingKey, Analytics.RemainingStar1, Analytics.RemainingStar2, Analytics.RemainingStar3,
        ])
        {
            tell();
            yield return Wait.NextTick;
        }
    }
}
