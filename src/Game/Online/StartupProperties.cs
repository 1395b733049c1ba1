namespace Lampway;

/// <summary>Tells analytics, once a run, how far the player has come. One who has never seen the world map isn't told of yet.</summary>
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

        foreach (var (name, value) in Properties())
        {
            Analytics.LogProperty(name, (float)value);
            yield return Wait.NextTick;
        }
    }

    /// <summary>Each is read in the frame in which it is sent.</summary>
    static IEnumerable<(string Name, double Value)> Properties()
    {
        yield return (AnalyticsConstants.heroes_owned, User.InfoData.GetNumberUnlockedHero());
        yield return (AnalyticsConstants.max_normal_stage, User.InfoData.GetMapIdCurrent());
        yield return (AnalyticsConstants.iap_count, User.ShopData.NumberBuyIAP);
        yield return (AnalyticsConstants.iap_revenue, User.ShopData.RevenueBuyIAP);
        yield return (AnalyticsConstants.remaining_ruby, User.MoneyData.Ruby);
        yield return (AnalyticsConstants.remaining_topaz, User.MoneyData.Topaz);
        yield return ("remaining_stamina", User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN));
        yield return ("remaining_key", User.MoneyData.RuneKey);
        yield return ("remaining_star_1", Math.Max(0, User.MoneyData.StarUpgradeRemain));
        yield return ("remaining_star_2", Math.Max(0, User.MoneyData.NightmareStarUpgradeRemain));
        yield return ("remaining_star_3", Math.Max(0, User.MoneyData.HellStarUpgradeRemain));
    }
}
