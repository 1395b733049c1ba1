namespace Lampway;

/// <summary>The shop: tabs above, the shelves of the open one below. What stands where is in the file.</summary>
public class ShopScene : SceneController
{
    public ShopTabbarWidget tabbar = null!;
    public BannerStrip banners = null!;

    /// <summary>In the order of the tabs.</summary>
    public List<ContentGroupShop> groups = [];

    /// <summary>The shelf that is wanted.</summary>
    ShopPlace? _asked;

    /// <summary>A player with something to spend, who has come far enough for most of it.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            RewardUtils.AddData([new BaseItem(0, 800, ItemType.Ruby), new BaseItem(0, 3000, ItemType.Topaz), new BaseItem(0, 240, ItemType.Mileage)], isSaveData: false, "sample");
            return null;
        }
    }

    ContentGroupShop? Open => groups.Find(group => group.IsActive);

    public override void Created() => tabbar.onTabbarChanged += OnTabbarChanged;

    /// <summary>In another profile everything may be owned, or nothing.</summary>
    public override void Activated() => EventManager.OnRestoreData += Close;

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        base.Deactivated();
    }

    /// <summary>Opened with a <see cref="ShopPlace"/> it shows that shelf, else the first.</summary>
    public override void OnSet(object? data)
    {
        foreach (var (index, group) in groups.Index())
            tabbar.SetTabHide(index, isHidden: !group.Tidy());
        GoTo(data as ShopPlace?);
    }

    /// <summary>The map may lie behind other popups, and wouldn't notice that there is a new rune to look at.</summary>
    public override void OnHide() => EventDispatcher.Instance.PostEvent(EventID.ReloadBadgeWorldmap);

    public void GoTo(ShopPlace? place)
    {
        _asked = place;
        var tab = groups.FindIndex(group => group.Has(place));
        tabbar.SetSelected(tab < 0 ? tabbar.Tabs[0].index : tab);
    }

    /// <summary>Shows anew what the profile has changed.</summary>
    public void Reload() => Open?.Reload();

    void OnTabbarChanged(int index)
    {
        groups[index].Open(_asked);
        _asked = null;
        ShopNews.Post();   // for the dots that are seen for the first time
    }
}

/// <summary>Tells the dots of the shop, also that on its door, where something waits; and its open shelf, that the profile has changed.</summary>
public class ShopNews : BalanceView
{
    public static void Post()
    {
        var shop = User.ShopData;
        Post(BadgeType.ReceiveKeyOpenRune, shop.CheckCanFreeOpenRune() ? 1 : 0);
        Post(BadgeType.UnlockNewTowerPurple, shop.CheckCanUnlockNewTowerPurple() ? 1 : 0);
        Post(BadgeType.Shop, shop.GetCountNotifyBadge());

        static void Post(BadgeType type, int count) => NotificationCenter.DefaultCenter.PostNotificationBadge(type, count);
    }

    public override void LoadData()
    {
        Post();
        Node.GetAbove<ShopScene>()!.Reload();
    }
}
