namespace Lampway;

/// <summary>A row or column of tabs. Shows the page of the chosen one, can hide tabs, and reports choices to its screen.</summary>
public class ShopTabbarWidget : Component
{
    const float ChosenScale = 1.05f, OtherScale = .95f;
    const int None = -1;

    public int initialIndex;

    // How the bar highlights the chosen tab, besides what the tabs show and hide themselves.
    public bool isChangeTabColor, isScale, isChangeImg, isChangeColorText;
    public Color colorActive = Color.White, colorInactive = Color.White, colorTextActive = Color.White, colorTextInactive = Color.White;

    /// <summary>The pictures for the chosen tab and for the others.</summary>
    public List<Picture> imgsButton = [];

    /// <summary>The indexes of the hidden tabs.</summary>
    public List<int> listIndexTabHide = [];

    List<ShopTabbarTabWidget> _tabs = [];

    /// <summary>Called with the tab's index when the player opens another tab, and whenever <see cref="SetSelected"/> opens one.</summary>
    public event Action<int>? onTabbarChanged;

    public int activeIndex { get; private set; }

    public IReadOnlyList<ShopTabbarTabWidget> Tabs => _tabs;

    public override void Created()
    {
        activeIndex = initialIndex;
        FindTabs();
        Style(initialIndex, isNew: true);
    }

    /// <summary>Called when the player clicks a tab. Chooses it; reports nothing if it was already chosen.</summary>
    public void OnTabClicked(ShopTabbarTabWidget tab)
    {
        var before = activeIndex;
        if (Style(tab.index) && activeIndex != before)
            World.Guard(this, onTabbarChanged, activeIndex);
    }

    /// <summary>Chooses a tab and reports it, even if it was already chosen. Without such a tab, none looks chosen and the old index stays.</summary>
    public void SetSelected(int index)
    {
        if (Style(index))
            World.Guard(this, onTabbarChanged, index);
    }

    /// <summary>Shows no tab as chosen, and reports nothing.</summary>
    public void Deselect()
    {
        Style(None);
        activeIndex = None;
    }

    public void AddTabHide(int tabIndex)
    {
        if (listIndexTabHide.Contains(tabIndex))
            return;

        listIndexTabHide.Add(tabIndex);
        FindTabs();
    }

    /// <summary>Stops hiding a tab. It becomes visible when a tab is next chosen.</summary>
    public void RemmoveTabHide(int tabIndex)
    {
        if (listIndexTabHide.Remove(tabIndex))
            FindTabs();
    }

    public void SetTabHide(int tabIndex, bool isHidden)
    {
        if (isHidden)
            AddTabHide(tabIndex);
        else
            RemmoveTabHide(tabIndex);
    }

    void FindTabs()
    {
        _tabs = [];
        Node.GetAll(_tabs, inactive: true);
        foreach (var tab in _tabs.FindAll(IsLeftOut))
        {
            tab.Node.Active = false;
            _tabs.Remove(tab);
        }

        bool IsLeftOut(ShopTabbarTabWidget tab) => listIndexTabHide.Contains(tab.index);
    }

    /// <summary>Shows the tab with this index as chosen. False if there is none.</summary>
    bool Style(int index, bool isNew = false)
    {
        var isFound = false;
        foreach (var tab in _tabs)
        {
            var isChosen = tab.index == index;
            isFound |= isChosen;
            Style(tab, isChosen, isNew);
        }
        if (isFound)
            activeIndex = index;
        return isFound;
    }

    void Style(ShopTabbarTabWidget tab, bool isChosen, bool isNew)
    {
        var picture = imgsButton.ElementAtOrDefault(isChosen ? 0 : 1);
        var scale = isChosen ? ChosenScale : OtherScale;
        if (isScale && picture != null)
            tab.SetTabActive(isChosen, picture, scale);
        else if (isChangeTabColor)
            tab.SetTabActive(isChosen, colorActive, colorInactive, colorTextActive, colorTextInactive);
        else if (isChangeImg && isChangeColorText && picture != null)
            tab.SetTabActive(isChosen, colorTextActive, colorTextInactive, picture);
        else if (!isChangeImg && isChangeColorText)
            tab.SetTabActive(isChosen, colorTextActive, colorTextInactive);
        else if ((isChangeImg || isNew) && picture != null)
            tab.SetTabActive(isChosen, picture);
        else if (isScale)
            tab.SetTabActive(isChosen, scale);
        else
            tab.SetTabActive(isChosen);
    }
}
