namespace Lampway;

/// <summary>The ways to draw an item. The number is part of the template's name: <see cref="PathUtils.ItemViewPath"/>.</summary>
public enum ItemViewType
{
    NONE = -1,
    BASIC_EVENT_ICON = 0,
    HERO = 1,
    RUNE = 2,
    SHOP_ITEM = 3,
    TIME_REMAIN = 4,
    BASE_IMAGE_QUANTITY_MINI = 5,
    ONCE_TEXT = 6,
    BASIC_ICON_1 = 10,        // with a frame, if the item is a placeholder for others
    SKIN_ICON = 11,
    BASIC_MINI_ICON_2 = 12,   // with a sentence instead of a number
    SELECTED = 13,
}

/// <summary>Draws one kind of item, inside an <see cref="ItemViewUI"/>.</summary>
public abstract class IItemView : Component
{
    [Authored] public ItemViewType ItemViewType;

    /// <param name="key">The key under which the player's choice is stored, if they can choose this item of a bundle. Otherwise empty.</param>
    public abstract void SetData(object data, bool showQuantity, string key);

    protected static void Refuse(object data) => Log.Error($"[ItemView] not implement: {data}");
}
