namespace Lampway;

/// <summary>Shows a list of data, with a view for each entry. A recycling list has views only for visible entries and reuses them.</summary>
public class BaseContentUI : Component, IListSource
{
    [Authored] public BaseScrollView ScrollView = null!;
    [Authored] public BaseDataUI ItemTemplate = null!;

    IReadOnlyList<object> _entries = [];
    int _chosen = -1;

    /// <summary>All views made so far.</summary>
    public List<BaseDataUI> listItemUI { get; } = [];

    /// <summary>Shows new data. Keeps the scroll position and the chosen index.</summary>
    public virtual void SetData(IReadOnlyList<object> list)
    {
        _entries = list;
        if (ScrollView.scrollList is not RecyclingList rows)
            FillAll();
        else if (rows.Source == this)
            rows.Refresh();
        else
            rows.Source = this;
    }

    /// <summary>Chooses an entry, and scrolls to it if `isScroll`. A recycling list jumps to an entry out of view even if that is false.</summary>
    public void Select(int index, bool isScroll, float duration)
    {
        if (index < 0 || index >= _entries.Count)
            return;

        if (ViewOf(index) == null)
            ScrollView.Scroll(index, duration: 0);
        else if (isScroll)
            ScrollView.Scroll(index, duration);
        ViewOf(index)?.Select();
        Choose(index);
    }

    protected void ChooseNone() => Choose(-1);

    int IListSource.Count(RecyclingList list) => _entries.Count;

    float IListSource.SizeOf(RecyclingList list, int index) => ItemTemplate.Node.Get<Box>()!.size[list.horizontal ? 0 : 1];

    Component IListSource.Row(RecyclingList list, int index)
    {
        var view = list.Take(ItemTemplate);
        if (!listItemUI.Contains(view))
            Welcome(view);
        Fill(view, index);
        return view;
    }

    void FillAll()
    {
        while (listItemUI.Count < _entries.Count)
            Welcome(GameObjectUtils.AddChildren(ItemTemplate, ScrollView.scrollList.Content));

        foreach (var (index, view) in listItemUI.Index())
        {
            view.Node.Active = index < _entries.Count;
            if (view.Node.Active)
                Fill(view, index);
        }
    }

    /// <summary>Sets up a new view. Gives it the callback of the others, because views are also created while the player scrolls.</summary>
    void Welcome(BaseDataUI view)
    {
        view.Callback ??= listItemUI.FirstOrDefault()?.Callback;
        listItemUI.Add(view);
        if (SwitchOf(view) is { } chosen)
            chosen.onChange += isOn => Choose(isOn ? view.DataIndex : _chosen);
    }

    void Fill(BaseDataUI view, int index)
    {
        view.SetData(_entries[index], index);
        SwitchOf(view)?.ShowAs(index == _chosen);
    }

    /// <summary>Stores the chosen entry, and updates all toggles.</summary>
    void Choose(int index)
    {
        _chosen = index;
        foreach (var view in listItemUI)
            SwitchOf(view)?.ShowAs(view.DataIndex == index);
    }

    BaseDataUI? ViewOf(int index) =>
        ScrollView.scrollList is RecyclingList rows ? (BaseDataUI?)rows.RowAt(index) : listItemUI.ElementAtOrDefault(index);

    static Toggle? SwitchOf(BaseDataUI view) => view.Node.GetBelow<Toggle>(inactive: true);
}

/// <summary>Shows one entry of a <see cref="BaseContentUI"/>, and may be reused for another. A toggle in it shows whether it is chosen.</summary>
public class BaseDataUI : Component
{
    /// <summary>Called with the entry and its index when it is chosen. The subclass must make that call.</summary>
    public Action<object?, int>? Callback { get; set; }

    public int DataIndex { get; private set; }

    public virtual void SetData(object data, int dataIndex) => DataIndex = dataIndex;

    public virtual void Select() { }
}

/// <summary>A small picture with a word. A click reports its index.</summary>
[Kept]
public class ItemType0 : Component
{
    public Image img = null!;
    public Text textLb = null!;

    Action<int>? _onClick;
    int _index;

    public void SetData(Picture? picture, string text, int index, Action<int>? onClick)
    {
        img.picture = picture;
        textLb.text = text;
        _index = index;
        _onClick = onClick;
    }

    public void OnClickBtn() => _onClick?.Invoke(_index);
}
