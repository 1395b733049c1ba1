namespace Lampway;

/// <summary>Shows an item's icon and quantity.</summary>
public class ItemTypeBaseItemUI : IItemView
{
    public Image img = null!;
    public Text? quantityLb;

    /// <summary>Shown for an item without an icon, if the usual sack doesn't fit there.</summary>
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

    /// <summary>The item to show, or null. Several power-ups are shown as one crate.</summary>
    static BaseItem? AsOneItem(object data) => data switch
    {
        BaseItem item => item,
        IReadOnlyList<BaseItem> and [var single] => single,
        IReadOnlyList<BaseItem> { Count: > 1 } items when items.All(item => item.ItemType == ItemType.Power) =>
            new BaseItem((int)SpecialItemType.ItemPack, 1, ItemType.CustomItem),
        _ => null,
    };
}

/// <summary>Shows an item in an event. A placeholder, such as a random rune, is smaller and has a frame that tells its kind.</summary>
public class CustomItemTypeBaseItemUI : ItemTypeBaseItemUI
{
    const string Icons = "EventsIcons/";

    public Image border = null!;

    /// <summary>The size of the icon with a frame, and without.</summary>
    public float sizeCustom = 58, sizeDefault = 90;

    public override void SetData(object data, bool showQuantity, string key)
    {
        base.SetData(data, showQuantity, key);
        var frame = data is BaseItem item && IsFramed(item) ? PathUtils.GetFrame(item.ItemType, item.Id) : null;
        border.picture = frame;
        border.Node.Active = frame != null;
        img.Node.Get<Box>()!.size = new Vector2(frame == null ? sizeDefault : sizeCustom);
    }

    /// <summary>True if the item may have a frame. Heroes and skins to choose need none, because their pictures are clear enough.</summary>
    protected virtual bool IsFramed(BaseItem item) => (SpecialItemType)item.Id is not (SpecialItemType.SelectedHero or SpecialItemType.SelectedSkin);

    /// <summary>The icon. For a feast's currency it depends on the quantity: one, a few or many.</summary>
    protected override Picture IconOf(BaseItem item) => FeastKind.WithCurrency(item.ItemType)?.Heaps.FirstOrDefault(heap => item.Quantity >= heap.Least).Icon is { } heap
        ? BaseData.Instance.GetImageFromResources(Icons + heap)
        : base.IconOf(item);
}

/// <summary>Shows an item that a feast's trader sells. Only items that are chosen by the player or drawn at random have a frame.</summary>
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

/// <summary>Shows an event's gift with a description instead of a quantity.</summary>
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
