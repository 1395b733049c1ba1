namespace Lampway;

/// <summary>A row of tabs. It shows the content of the chosen one, can leave tabs out, and tells its screen of every choice.</summary>
public class ShopTabbarWidget : Component
{
    const float ChosenScale = 1.05f, OtherScale = .95f;
    const int None = -1;

    public int initialIndex;

    // How it tells the chosen tab from the others, beside what the tabs themselves show and hide.
    public bool isChangeTabColor, isScale, isChangeImg, isChangeColorText;
    public Color colorActive = Color.White, colorInactive = Color.White, colorTextActive = Color.White, colorTextInactive = Color.White;

    /// <summary>Of the chosen tab, and of the others.</summary>
    public List<Picture> imgsButton = [];

    /// <summary>The tabs that are left out.</summary>
    public List<int> listIndexTabHide = [];

    List<ShopTabbarTabWidget> _tabs = [];

    /// <summary>Hears the index of the tab that was chosen.</summary>
    public event Action<int>? onTabbarChanged;

    public int activeIndex { get; private set; }

    public IReadOnlyList<ShopTabbarTabWidget> Tabs => _tabs;

    public override void Created()
    {
        activeIndex = initialIndex;
        FindTabs();
        Style(initialIndex, isNew: true);
    }

    /// <summary>A tab that is chosen already tells nobody.</summary>
    public void OnTabClicked(ShopTabbarTabWidget tab)
    {
        var before = activeIndex;
        if (Style(tab.index) && activeIndex != before)
            World.Guard(this, onTabbarChanged, activeIndex);
    }

    /// <summary>Tells even if it is chosen already. Without such a tab none is shown, and the choice stays.</summary>
    public void SetSelected(int index)
    {
        if (Style(index))
            World.Guard(this, onTabbarChanged, index);
    }

    /// <summary>Leaves none chosen, and tells nobody.</summary>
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

    /// <summary>The tab is seen from the next choice on.</summary>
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

    /// <summary>True if there is such a tab.</summary>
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
