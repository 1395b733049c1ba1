namespace Lampway;

/// <summary>Any number of items, each in a place of its own. Places are made when needed, and hidden when left over.</summary>
public class ListItemViewUI : Component
{
    public ItemViewUI rowTemplate = null!;

    readonly List<ItemViewUI> _itemsUI = [];

    public IReadOnlyList<ItemViewUI> ItemsUI => _itemsUI;

    /// <summary>Without items the whole list hides. The callback hears which item was tapped.</summary>
    /// <param name="canShowPopupInfo">Without a callback, a tap tells more about the item.</param>
    /// <param name="keyOf">Under which the player's choice for that place is kept, if he chooses any.</param>
    public void SetData(IReadOnlyList<BaseItem>? items, Action<object>? callback, bool canShowPopupInfo = false, Func<int, string>? keyOf = null)
    {
        Node.Active = items is [_, ..];
        Fill([.. (items ?? []).Index()], (place, it) => place.SetData(it.Item, callback, isShowQuantity: true, canShowPopupInfo, keyOf?.Invoke(it.Index) ?? ""));
    }

    /// <summary>All in the same kind of view, whatever they are. Without items the list stays, and is empty.</summary>
    [Kept]
    public void SyncData<T>(IReadOnlyList<T>? items, ItemViewType itemViewType, Action<object>? callback, bool canShowPopupInfo = false) where T : notnull
    {
        Node.Active = items != null;
        Fill(items ?? [], (place, item) => place.SyncData(item, itemViewType, callback, isShowQuantity: true, canShowPopupInfo));
    }

    void Fill<T>(IReadOnlyList<T> items, Action<ItemViewUI, T> show) => GameObjectUtils.Fill(_itemsUI, items, rowTemplate, Node, show);
}
