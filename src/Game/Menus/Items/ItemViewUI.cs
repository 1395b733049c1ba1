namespace Lampway;

/// <summary>A place for any item: it fetches the view that suits the item, and keeps it while the kind stays the same.</summary>
public class ItemViewUI : Component
{
    /// <summary>The box that the view fills, if not this object's own.</summary>
    public Node? viewPlace;

    object? _data;
    Action<object>? _onClick;

    public IItemView? ItemViewUi { get; private set; }

    public static ItemViewType GetItemViewFromType(BaseItem item) => item.ItemType switch
    {
        ItemType.Hero => ItemViewType.HERO,
        ItemType.Rune => ItemViewType.RUNE,
        var type when RewardUtils.IsTypeHeroSkin(type) => ItemViewType.SKIN_ICON,
        _ => ItemViewType.BASIC_EVENT_ICON,
    };

    public virtual void SetData(BaseItem item, Action<object>? onClick, bool isShowQuantity) =>
        SyncData(item, GetItemViewFromType(item), onClick, isShowQuantity);

    /// <summary>Draws the data with that kind of view, whatever the data is.</summary>
    public void SyncData(object data, ItemViewType itemViewType, Action<object>? onClick, bool isShowQuantity)
    {
        (_data, _onClick) = (data, onClick);
        if (ItemViewUi?.ItemViewType != itemViewType)
            ReplaceView(itemViewType);
        ItemViewUi?.SetData(data, isShowQuantity);
    }

    public void OnClickBtn()
    {
        if (_data != null)
            _onClick?.Invoke(_data);
    }

    void ReplaceView(ItemViewType kind)
    {
        ItemViewUi?.Node.Destroy();
        var template = BaseData.Instance.GetDataFromResources<IItemView>(PathUtils.ItemViewPath((int)kind), isCache: true);
        ItemViewUi = template == null ? null : GameObjectUtils.AddChildren(template, viewPlace ?? Node);
    }
}
