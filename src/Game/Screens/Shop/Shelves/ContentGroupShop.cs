namespace Lampway;

/// <summary>A tab of the shop. Each of its sub-tabs opens a shelf. Empty shelves are hidden.</summary>
public class ContentGroupShop : Component
{
    public ShopTabbarWidget subTabs = null!;

    ContentShopTab? _open;

    /// <summary>The shelves, by the index of their sub-tabs.</summary>
    Dictionary<int, ContentShopTab> Shelves => field ??= FindShelves();

    public override void Created() => subTabs.onTabbarChanged += OnTabbarChanged;

    /// <summary>Hides the sub-tabs of empty shelves. False if all shelves are empty.</summary>
    public bool Tidy()
    {
        foreach (var (index, shelf) in Shelves)
            subTabs.SetTabHide(index, isHidden: shelf.IsEmpty);
        return Shelves.Values.Any(shelf => !shelf.IsEmpty);
    }

    public bool Has(ShopPlace? place) => Shelves.Values.Any(shelf => shelf.place == place && !shelf.IsEmpty);

    /// <summary>Opens this shelf. If this tab doesn't show it, opens the tab's first one.</summary>
    public void Open(ShopPlace? place) => subTabs.SetSelected((subTabs.Tabs.FirstOrDefault(tab => Shelves[tab.index].place == place) ?? subTabs.Tabs[0]).index);

    public void Reload() => _open?.ReloadData();

    void OnTabbarChanged(int index)
    {
        _open = Shelves[index];
        _open.SetData(_open.Offers);
        Node.GetAbove<ShopScene>()!.banners.LeadAwayFrom(_open.place);
    }

    Dictionary<int, ContentShopTab> FindShelves()
    {
        List<ShopTabbarTabWidget> tabs = [];
        subTabs.Node.GetAll(tabs, inactive: true);
        return tabs.ToDictionary(tab => tab.index, tab => tab.contentContainer!.GetBelow<ContentShopTab>(inactive: true)!);
    }
}
