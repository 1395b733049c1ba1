namespace Lampway;

/// <summary>The kinds of <see cref="IItemView"/>. The number is part of the template's name: <see cref="PathUtils.ItemViewPath"/>.</summary>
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
    BASIC_ICON_1 = 10,        // with a frame around special items, such as random runes
    SKIN_ICON = 11,
    BASIC_MINI_ICON_2 = 12,   // with a few words instead of a number
    SELECTED = 13,
}

/// <summary>Draws an item, or something else in its place, inside an <see cref="ItemViewUI"/>.</summary>
public abstract class IItemView : Component
{
    [Authored] public ItemViewType ItemViewType;

    /// <summary>Shows an item, or whatever else this kind of view can show.</summary>
    /// <param name="key">For a gift that the player chooses: the key under which their choice is stored. If empty, they can't choose.</param>
    public abstract void SetData(object data, bool showQuantity, string key);

    protected static void Refuse(object data) => Log.Error($"[ItemView] not implement: {data}");
}
