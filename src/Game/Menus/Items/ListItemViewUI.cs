namespace Lampway;

/// <summary>Shows any number of items, each in its own <see cref="ItemViewUI"/>. Creates these when needed and hides unused ones.</summary>
public class ListItemViewUI : Component
{
    public ItemViewUI rowTemplate = null!;

    readonly List<ItemViewUI> _itemsUI = [];

    public IReadOnlyList<ItemViewUI> ItemsUI => _itemsUI;

    /// <summary>Shows the items, or hides the whole list if there are none. The callback gets the clicked item.</summary>
    /// <param name="canShowPopupInfo">If true, a click without a callback shows the item's description.</param>
    /// <param name="keyOf">Returns the key under which the player's choice for a place is stored. Only counts for gifts that they choose.</param>
    public void SetData(IReadOnlyList<BaseItem>? items, Action<object>? callback, bool canShowPopupInfo = false, Func<int, string>? keyOf = null)
    {
        Node.Active = items is [_, ..];
        Fill([.. (items ?? []).Index()], (place, it) => place.SetData(it.Item, callback, isShowQuantity: true, canShowPopupInfo, keyOf?.Invoke(it.Index) ?? ""));
    }

    /// <summary>Shows all data in the same kind of view. Null hides the list; an empty list leaves it visible and empty.</summary>
    [Kept]
    public void SyncData<T>(IReadOnlyList<T>? items, ItemViewType itemViewType, Action<object>? callback, bool canShowPopupInfo = false) where T : notnull
    {
        Node.Active = items != null;
        Fill(items ?? [], (place, item) => place.SyncData(item, itemViewType, callback, isShowQuantity: true, canShowPopupInfo));
    }

    void Fill<T>(IReadOnlyList<T> items, Action<ItemViewUI, T> show) => GameObjectUtils.Fill(_itemsUI, items, rowTemplate, Node, show);
}
