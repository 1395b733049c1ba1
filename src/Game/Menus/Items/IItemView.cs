namespace Lampway;

/// <summary>The ways to draw an item. The number names the template: <see cref="PathUtils.ItemViewPath"/>.</summary>
public enum ItemViewType
{
    NONE = -1,
    BASIC_EVENT_ICON = 0,
    HERO = 1,
    RUNE = 2,
    SKIN_ICON = 11,
}

/// <summary>Draws one kind of item, inside an <see cref="ItemViewUI"/>.</summary>
public abstract class IItemView : Component
{
    [Authored] public ItemViewType ItemViewType;

    public abstract void SetData(object data, bool showQuantity);

    protected static void Refuse(object data) => Log.Error($"[ItemView] not implement: {data}");
}
