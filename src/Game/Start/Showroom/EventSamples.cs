namespace Lampway;

/// <summary>Fills the tabs of three events in the gallery: one runs for two more days, one has just ended, and one has no end.</summary>
public class EventSamples : Component
{
    public EventTabbarButtonUI running = null!, ended = null!, undated = null!;
    public ShopTabbarWidget tabbar = null!;
    public List<IEventController> pages = [];

    public override void Started()
    {
        Fill(running, canReceive: true, 2 * TimeManager.TIME_SECONDS_OF_DAY);
        Fill(ended, canReceive: false, timeRemain: 0);
        Fill(undated, canReceive: false, timeRemain: -1);
        pages.ForEach(page => tabbar.onTabbarChanged += page.OnTabbarChanged);
        tabbar.SetSelected(0);
    }

    static void Fill(EventTabbarButtonUI tab, bool canReceive, long timeRemain) =>
        tab.SetData(canReceive, isActive: true, timeRemain, isShowTime: true, LocalizeUtils.GetText(LocalizeKey.end_in), detailsDefault: "");
}

/// <summary>The page of a feast in the gallery. Its info button says what the feast is about.</summary>
public class EventPageSample : IEventController
{
    public string feast = null!;
    public Text nameLb = null!;

    FeastKind Feast => FeastKind.Named(feast);

    public override void LoadData() => nameLb.text = Feast.Title;

    public override string GetDescriptionInfo() => Feast.Description;
}
