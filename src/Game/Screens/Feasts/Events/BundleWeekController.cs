namespace Lampway;

/// <summary>
/// Bundles that can be had a few times a day, a week or a month, with a tab for each of these. Where nothing is for sale, what is free
/// lies on one page.
/// </summary>
public class BundleWeekController : EventContainer
{
    static readonly ImmutableArray<Period> Periods =
    [
        new("daily", events => events.GetBundleDaily(), record => record.time_daily, record => record.CheckCanClaimDaily()),
        new("weekly", events => events.GetBundleWeekly(), record => record.time_weekly, record => record.CheckCanClaimWeekly()),
        new("monthly", events => events.GetBundleMonthly(), record => record.time_monthly, record => record.CheckCanClaimMonthly()),
    ];

    /// <summary>The tabs, and when the open one begins anew.</summary>
    public Node calendar = null!;
    public ShopTabbarWidget tabbar = null!;

    /// <summary>In the order of the tabs.</summary>
    public List<BadgeUI> badges = [];
    public EventOffers offers = null!;
    public TimeRemainUI timeReset = null!;

    static BundleWeekEventData Record => User.OfflineEventData.BundleWeekEventData;

    Period Shown => Periods[tabbar.activeIndex];

    public override void Created() => tabbar.onTabbarChanged += _ => LoadData();

    /// <summary>A day, week or month is over when the player looks.</summary>
    public override void Activated()
    {
        Record.CalculateData();
        base.Activated();
    }

    public override void LoadData()
    {
        base.LoadData();
        foreach (var (tab, period) in Periods.Index())
            badges[tab].UpdateBadge(period.HasFree(Record));
        calendar.Active = Periods.Any(period => BundlesOf(period).Any(ShopService.Instance.IsForSale));
        offers.SetData((calendar.Active ? [Shown] : Periods).SelectMany(period => BundlesOf(period).Select((bundle, place) => Present(bundle, place, period))));
        var refreshIn = LocalizeUtils.GetText(LocalizeKey.REFRESH_IN).Replace(" {0}", "\n{0}");   // the time has a line of its own
        timeReset.Follow(() => Math.Max(Shown.End(Record) - TimeManager.NowInSeconds, 0), refreshIn, TimeRemainFormatType.AutoDetect);
    }

    static IReadOnlyList<ShopItemData> BundlesOf(Period period) => period.Bundles(BaseData.Instance.EventData);

    /// <summary>One that costs money is looked at closely before it is bought.</summary>
    static ShopOffer Present(ShopItemData bundle, int place, Period period) => new(bundle, LocalizeUtils.GetText($"{LocalizeKey.BUNDLE_NAME}{bundle.imageId}"),
        BaseData.Instance.GetImageFromResources(PathUtils.ShopWeekBundle(bundle)), $"{LocalizeKey.BUNDLE_PERIOD}{Periods.IndexOf(period)}",
        Scene: bundle.CanBuyFree() ? "" : SceneNameConstants.SHOP_PACKAGE_BUNDLE)
    {
        Tags = ("event", $"{period.Name}_{place}", place),
    };

    /// <param name="Name">For analytics.</param>
    /// <param name="End">The second in which it ends.</param>
    sealed record Period(
        string Name, Func<EventScriptableObject, IReadOnlyList<ShopItemData>> Bundles, Func<BundleWeekEventData, long> End, Func<BundleWeekEventData, bool> HasFree);
}
