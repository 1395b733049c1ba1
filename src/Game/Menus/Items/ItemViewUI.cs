namespace Lampway;

/// <summary>
/// A place for any item. Loads the view for the item's kind. A click calls the screen's callback, or else shows the item's description if allowed.
/// Without either, it takes no clicks itself.
/// </summary>
public class ItemViewUI : BaseButtonUI
{
    /// <summary>The box for the view. Null for this object's own.</summary>
    public Node? viewPlace;

    object? _data;
    Action<object>? _onClick;

    public IItemView? ItemViewUi { get; private set; }

    public static ItemViewType GetItemViewFromType(BaseItem item) => item.ItemType switch
    {
        ItemType.Hero => ItemViewType.HERO,
        ItemType.Rune when item is RuneItem => ItemViewType.RUNE,   // a plain item of this type means any rune
        ItemType.CustomItem when RewardUtils.IsCustomSelected(item) => ItemViewType.SELECTED,
        var type when RewardUtils.IsTypeHeroSkin(type) => ItemViewType.SKIN_ICON,
        _ => ItemViewType.BASIC_EVENT_ICON,
    };

    [Kept] public object? GetData() => _data;

    public ItemViewType GetItemViewType() => ItemViewUi?.ItemViewType ?? ItemViewType.NONE;

    /// <summary>Shows an item in the view for its kind.</summary>
    /// <param name="canShowInfo">If true, a click without a callback shows the item's description.</param>
    /// <param name="key">For a gift that the player chooses: the key under which their choice is stored. If empty, they can't choose.</param>
    public virtual void SetData(BaseItem item, Action<object>? onClick, bool isShowQuantity, bool canShowInfo = false, string key = "") =>
        SyncData(item, GetItemViewFromType(item), onClick, isShowQuantity, canShowInfo, key);

    /// <summary>Shows any data, in the given kind of view.</summary>
    public void SyncData(object data, ItemViewType itemViewType, Action<object>? onClick, bool isShowQuantity, bool canShowInfo = false, string key = "")
    {
        _data = data;
        _onClick = onClick ?? (canShowInfo && data is BaseItem ? static item => PopUpUtils.ShowItemInfo((BaseItem)item) : null);
        btn.Node.Get<Image>()!.blocksTaps = _onClick != null;
        if (GetItemViewType() != itemViewType)
            ReplaceView(itemViewType);
        ItemViewUi?.SetData(data, isShowQuantity, key);
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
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
