namespace Lampway;

/// <summary>An item's icon, and how many there are.</summary>
public class ItemTypeBaseItemUI : IItemView
{
    public Image img = null!;
    public Text? quantityLb;

    /// <summary>Stands in for an icon that isn't there, where the usual sack wouldn't do.</summary>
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

    /// <summary>Several power-ups together are shown as a crate.</summary>
    static BaseItem? AsOneItem(object data) => data switch
    {
        BaseItem item => item,
        IReadOnlyList<BaseItem> and [var single] => single,
        IReadOnlyList<BaseItem> { Count: > 1 } items when items.All(item => item.ItemType == ItemType.Power) =>
            new BaseItem((int)SpecialItemType.ItemPack, 1, ItemType.CustomItem),
        _ => null,
    };
}

/// <summary>An item in its place among an event's goods: one that stands for another lies smaller, in a frame that tells its kind.</summary>
public class CustomItemTypeBaseItemUI : ItemTypeBaseItemUI
{
    const string Icons = "EventsIcons/";

    public Image border = null!;

    /// <summary>How large the icon is with the frame and without it.</summary>
    public float sizeCustom = 58, sizeDefault = 90;

    public override void SetData(object data, bool showQuantity, string key)
    {
        base.SetData(data, showQuantity, key);
        var frame = data is BaseItem item && IsFramed(item) ? PathUtils.GetFrame(item.ItemType, item.Id) : null;
        border.picture = frame;
        border.Node.Active = frame != null;
        img.Node.Get<Box>()!.size = new Vector2(frame == null ? sizeDefault : sizeCustom);
    }

    /// <summary>A hero or an outfit to choose has a picture that speaks for itself.</summary>
    protected virtual bool IsFramed(BaseItem item) => (SpecialItemType)item.Id is not (SpecialItemType.SelectedHero or SpecialItemType.SelectedSkin);

    /// <summary>What the feasts pay in comes in one, a few or many.</summary>
    protected override Picture IconOf(BaseItem item) => FeastKind.WithCurrency(item.ItemType)?.Heaps.FirstOrDefault(heap => item.Quantity >= heap.Least).Icon is { } heap
        ? BaseData.Instance.GetImageFromResources(Icons + heap)
        : base.IconOf(item);
}

/// <summary>What an event's trader offers: only what is chosen or drawn by lot is framed.</summary>
[Kept]
public class CustomItemUIExchange : CustomItemTypeBaseItemUI
{
    protected override bool IsFramed(BaseItem item) => RewardUtils.IsCustomSelected(item) || RewardUtils.IsRandomItem(item);
}

/// <summary>The large icon in a small place, always with its number.</summary>
public class ItemTypeBaseMiniItemUI : ItemTypeBaseItemUI
{
    public override void SetData(object data, bool showQuantity, string key) => base.SetData(data, showQuantity: true, key);

    protected override Picture IconOf(BaseItem item) => PathUtils.GetIcon(item, isLarge: true);
}

/// <summary>A gift of an event, in words.</summary>
public class ItemTypeEventMiniItemUI : ItemTypeBaseMiniItemUI
{
    protected override string QuantityOf(BaseItem item) => LocalizeUtils.GetDescription(item);
}

/// <summary>A hero's portrait, in the outfit that the player has chosen for him.</summary>
public class ItemTypeHeroItemUI : ItemTypeBaseItemUI
{
    protected override Picture IconOf(BaseItem item) =>
        BaseData.Instance.GetImageFromResources(PathUtils.HeroIcon(item.Id, BaseUser.Instance.InfoData.GetHeroItem(item.Id)?.GetSkinSelectedId() ?? 0));
}

/// <summary>A rune, and how many there are.</summary>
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

/// <summary>A few words in an item's place.</summary>
public class ItemTypeOnceTextItemUI : IItemView
{
    public Text quantityLb = null!;

    public override void SetData(object data, bool showQuantity, string key) => quantityLb.text = data as string ?? "";
}

/// <summary>Seconds to go, with the words around them and those that take their place at zero.</summary>
public record ItemTypeTimeRemainData(long TimeRemain, string DetailsWhenEndTime = "", string TimeRemainFormat = "");

/// <summary>A countdown in an item's place.</summary>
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
