namespace Lampway;

/// <summary>The shop: tabs, and the shelves of the open one.</summary>
public class ShopScene : SceneController
{
    public ShopTabbarWidget tabbar = null!;
    public BannerStrip banners = null!;

    /// <summary>The tabs' contents, in the order of the tabs.</summary>
    public List<ContentGroupShop> groups = [];

    /// <summary>The shelf that was asked for, until a tab has opened. Null if none was.</summary>
    ShopPlace? _asked;

    /// <summary>Prepares the showroom's example: a player with gems, crystals and stamps, who has come far enough for most offers.</summary>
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

    /// <summary>Makes the shop close after another profile is loaded, because that may own other things.</summary>
    public override void Activated() => EventManager.OnRestoreData += Close;

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        base.Deactivated();
    }

    /// <summary>Opens the shelf at the given <see cref="ShopPlace"/> or, without one, the first shelf.</summary>
    public override void OnSet(object? data)
    {
        foreach (var (index, group) in groups.Index())
            tabbar.SetTabHide(index, isHidden: !group.Tidy());
        GoTo(data as ShopPlace?);
    }

    /// <summary>Updates the world map's badges. If other popups are open, the map doesn't notice that the shop closes.</summary>
    public override void OnHide() => EventDispatcher.Instance.PostEvent(EventID.ReloadBadgeWorldmap);

    public void GoTo(ShopPlace? place)
    {
        _asked = place;
        var tab = groups.FindIndex(group => group.Has(place));
        tabbar.SetSelected(tab < 0 ? tabbar.Tabs[0].index : tab);
    }

    /// <summary>Updates the open shelf after a change in the profile.</summary>
    public void Reload() => Open?.Reload();

    void OnTabbarChanged(int index)
    {
        groups[index].Open(_asked);
        _asked = null;
        ShopNews.Post();   // for badges that have just appeared
    }
}

/// <summary>Updates the open shelf and all badges of the shop, including that on the world map, when the player gains or spends something.</summary>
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
