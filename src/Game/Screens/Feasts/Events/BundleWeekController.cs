namespace Lampway;

/// <summary>
/// Bundles that the player can have only once or a few times a day, a week or a month, with a tab for each period. If none are sold for money, all
/// others are on one page.
/// </summary>
public class BundleWeekController : EventContainer
{
    static readonly ImmutableArray<Period> Periods =
    [
        new("daily", events => events.GetBundleDaily(), record => record.time_daily, record => record.CheckCanClaimDaily()),
        new("weekly", events => events.GetBundleWeekly(), record => record.time_weekly, record => record.CheckCanClaimWeekly()),
        new("monthly", events => events.GetBundleMonthly(), record => record.time_monthly, record => record.CheckCanClaimMonthly()),
    ];

    /// <summary>The parent of the tabs and of the time until the open one is renewed.</summary>
    public Node calendar = null!;
    public ShopTabbarWidget tabbar = null!;

    /// <summary>The badges, in the order of the tabs.</summary>
    public List<BadgeUI> badges = [];
    public EventOffers offers = null!;
    public TimeRemainUI timeReset = null!;

    static BundleWeekEventData Record => User.OfflineEventData.BundleWeekEventData;

    Period Shown => Periods[tabbar.activeIndex];

    public override void Created() => tabbar.onTabbarChanged += _ => LoadData();

    /// <summary>Makes bundles available again if their day, week or month has ended by the server's clock.</summary>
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
        var refreshIn = LocalizeUtils.GetText(LocalizeKey.REFRESH_IN).Replace(" {0}", "\n{0}");   // after a space, the time gets a line of its own
        timeReset.Follow(() => Math.Max(Shown.End(Record) - TimeManager.NowInSeconds, 0), refreshIn, TimeRemainFormatType.AutoDetect);
    }

    static IReadOnlyList<ShopItemData> BundlesOf(Period period) => period.Bundles(BaseData.Instance.EventData);

    /// <summary>Creates an offer. One that costs money opens a popup with its details first.</summary>
    /// <param name="place">The bundle's place among those of its period, from 0, for analytics.</param>
    static ShopOffer Present(ShopItemData bundle, int place, Period period) => new(bundle, LocalizeUtils.GetText($"{LocalizeKey.BUNDLE_NAME}{bundle.imageId}"),
        BaseData.Instance.GetImageFromResources(PathUtils.ShopWeekBundle(bundle)), $"{LocalizeKey.BUNDLE_PERIOD}{Periods.IndexOf(period)}",
        Scene: bundle.CanBuyFree() ? "" : SceneNameConstants.SHOP_PACKAGE_BUNDLE)
    {
        Tags = ("event", $"{period.Name}_{place}", place),
    };

    /// <summary>A day, a week or a month, and the bundles whose purchases are counted in it.</summary>
    /// <param name="Name">The name in analytics.</param>
    /// <param name="Bundles">The bundles of the period.</param>
    /// <param name="End">When the current day, week or month ends, in seconds since 1970.</param>
    /// <param name="HasFree">True if a free bundle of the period is left.</param>
    sealed record Period(
        string Name, Func<EventScriptableObject, IReadOnlyList<ShopItemData>> Bundles, Func<BundleWeekEventData, long> End, Func<BundleWeekEventData, bool> HasFree);
}
