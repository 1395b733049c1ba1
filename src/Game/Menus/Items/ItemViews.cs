namespace Lampway;

/// <summary>An item's icon, and how many there are.</summary>
public class ItemTypeBaseItemUI : IItemView
{
    public Image img = null!;
    public Text? quantityLb;

    /// <summary>Stands in for an icon that isn't there, where the usual sack wouldn't do.</summary>
    public Picture? placeholder;

    public override void SetData(object data, bool showQuantity)
    {
        if (data is not BaseItem item)
        {
            Refuse(data);
            return;
        }

        var icon = PathUtils.GetIcon(item, isLarge: false);
        img.picture = icon.Name == PathUtils.GuideUnknown() ? placeholder ?? icon : icon;
        quantityLb?.text = showQuantity ? $"{item.Quantity}" : "";
    }
}

/// <summary>A hero's portrait.</summary>
public class ItemTypeHeroItemUI : ItemTypeBaseItemUI;

/// <summary>A rune, and how many there are if it is more than one: a lone 1 would be read as its level.</summary>
public class ItemTypeRuneItemUI : IItemView
{
    public RuneItemUI runeItemUI = null!;
    public Text quantityLb = null!;

    public override void SetData(object data, bool showQuantity)
    {
        if (data is not RuneItem rune)
        {
            Refuse(data);
            return;
        }

        runeItemUI.SetData(rune);
        quantityLb.text = showQuantity && rune.Quantity > 1 ? $"{rune.Quantity}" : "";
    }
}
