namespace Lampway;

/// <summary>Shows an item's icon and quantity.</summary>
public class ItemTypeBaseItemUI : IItemView
{
    public Image img = null!;
    public Text? quantityLb;

    /// <summary>The picture for an item without an icon. If null, the usual sack with a question mark.</summary>
    public Picture? placeholder;

    public override void SetData(object data, bool showQuantity, string key)
    {
        if (AsOneItem(data) is not { } item)
        {
            Refuse(data);
            return;
        }

        var icon = IconOf(item);
        img.picture = icon.Name == PathUtils.GuideUnknown() ? placeholder ?? icon : icon;
        quantityLb?.text = showQuantity ? QuantityOf(item) : "";
    }

    protected virtual Picture IconOf(BaseItem item) => PathUtils.GetIcon(item, isLarge: false);

    protected virtual string QuantityOf(BaseItem item) => $"{item.Quantity}";

    /// <summary>The item to show; null if the data is something else. Several power-ups are shown as one crate.</summary>
    static BaseItem? AsOneItem(object data) => data switch
    {
        BaseItem item => item,
        IReadOnlyList<BaseItem> and [var single] => single,
        IReadOnlyList<BaseItem> { Count: > 1 } items when items.All(item => item.ItemType == ItemType.Power) =>
            new BaseItem((int)SpecialItemType.ItemPack, 1, ItemType.CustomItem),
        _ => null,
    };
}

/// <summary>Shows an item's icon and quantity. Some special items, such as random runes, have a smaller icon and a frame.</summary>
public class CustomItemTypeBaseItemUI : ItemTypeBaseItemUI
{
    const string Icons = "EventsIcons/";

    public Image border = null!;

    /// <summary>The width and height of the icon: `sizeCustom` inside a frame, `sizeDefault` without one.</summary>
    public float sizeCustom = 58, sizeDefault = 90;

    public override void SetData(object data, bool showQuantity, string key)
    {
        base.SetData(data, showQuantity, key);
        var frame = data is BaseItem item && IsFramed(item) ? PathUtils.GetFrame(item.ItemType, item.Id) : null;
        border.picture = frame;
        border.Node.Active = frame != null;
        img.Node.Get<Box>()!.size = new Vector2(frame == null ? sizeDefault : sizeCustom);
    }

    /// <summary>True if the item gets a frame, if there is one for it. Usually, only heroes and skins to choose get none.</summary>
    protected virtual bool IsFramed(BaseItem item) => (SpecialItemType)item.Id is not (SpecialItemType.SelectedHero or SpecialItemType.SelectedSkin);

    /// <summary>The icon. Large amounts of a seasonal event's currency may have one of their own.</summary>
    protected override Picture IconOf(BaseItem item) => FeastKind.WithCurrency(item.ItemType)?.Heaps.FirstOrDefault(heap => item.Quantity >= heap.Least).Icon is { } heap
        ? BaseData.Instance.GetImageFromResources(Icons + heap)
        : base.IconOf(item);
}

/// <summary>Meant for what a feast's trader sells: only items that the player chooses or that are drawn at random have a frame. Not used.</summary>
[Kept]
public class CustomItemUIExchange : CustomItemTypeBaseItemUI
{
    protected override bool IsFramed(BaseItem item) => RewardUtils.IsCustomSelected(item) || RewardUtils.IsRandomItem(item);
}

/// <summary>Shows an item's large icon in a small place, always with its quantity.</summary>
public class ItemTypeBaseMiniItemUI : ItemTypeBaseItemUI
{
    public override void SetData(object data, bool showQuantity, string key) => base.SetData(data, showQuantity: true, key);

    protected override Picture IconOf(BaseItem item) => PathUtils.GetIcon(item, isLarge: true);
}

/// <summary>Shows an item's icon with a short description instead of the quantity.</summary>
public class ItemTypeEventMiniItemUI : ItemTypeBaseMiniItemUI
{
    protected override string QuantityOf(BaseItem item) => LocalizeUtils.GetDescription(item);
}

/// <summary>Shows a hero's portrait in the skin that the player has chosen.</summary>
public class ItemTypeHeroItemUI : ItemTypeBaseItemUI
{
    protected override Picture IconOf(BaseItem item) =>
        BaseData.Instance.GetImageFromResources(PathUtils.HeroIcon(item.Id, BaseUser.Instance.InfoData.GetHeroItem(item.Id)?.GetSkinSelectedId() ?? 0));
}

/// <summary>Shows a rune and its quantity.</summary>
public class ItemTypeRuneItemUI : IItemView
{
    public RuneItemUI runeItemUI = null!;
    public Text quantityLb = null!;

    public override void SetData(object data, bool showQuantity, string key)
    {
        if (data is not RuneItem rune)
        {
            Refuse(data);
            return;
        }

        runeItemUI.SetData(rune);
        quantityLb.text = showQuantity ? $"{rune.Quantity}" : "";
    }
}

/// <summary>Shows a few words in place of an item.</summary>
public class ItemTypeOnceTextItemUI : IItemView
{
    public Text quantityLb = null!;

    public override void SetData(object data, bool showQuantity, string key) => quantityLb.text = data as string ?? "";
}

/// <summary>The seconds of a countdown, the text that replaces them at zero, and the text around them.</summary>
public record ItemTypeTimeRemainData(long TimeRemain, string DetailsWhenEndTime = "", string TimeRemainFormat = "");

/// <summary>Shows a countdown in place of an item.</summary>
public class ItemTypeTimeRemainUI : IItemView
{
    public TimeRemainUI timeRemainUI = null!;

    public override void SetData(object data, bool showQuantity, string key)
    {
        var time = data is long seconds ? new ItemTypeTimeRemainData(seconds) : data as ItemTypeTimeRemainData;
        if (time == null)
            Refuse(data);
        else
            timeRemainUI.SetTimeRemain(time.TimeRemain, time.TimeRemainFormat, time.DetailsWhenEndTime, TimeRemainFormatType.HHMMSS, colorFormat: "");
    }
}
