namespace Lampway;

/// <summary>Any number of items, each in a place of its own. Places are made when needed, and hidden when left over.</summary>
public class ListItemViewUI : Component
{
    public ItemViewUI rowTemplate = null!;

    readonly List<ItemViewUI> _itemsUI = [];

    public IReadOnlyList<ItemViewUI> ItemsUI => _itemsUI;

    /// <summary>Without items the whole list hides. The callback hears which item was tapped.</summary>
    public void SetData(IReadOnlyList<BaseItem>? items, Action<object>? callback)
    {
        items ??= [];
        Node.Active = items.Count > 0;
        while (_itemsUI.Count < items.Count)
            _itemsUI.Add(GameObjectUtils.AddChildren(rowTemplate, Node));

        foreach (var (index, row) in _itemsUI.Index())
        {
            row.Node.Active = index < items.Count;
            if (index < items.Count)
                row.SetData(items[index], callback, isShowQuantity: true);
        }
    }
}
