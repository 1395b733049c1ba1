namespace Lampway;

/// <summary>Shows a price in one currency, in red while the player has less.</summary>
public class PriceTag : BalanceView
{
    /// <summary>The colour of a price that the player can't pay. Lighter than the palette's red, which is too dark on a button.</summary>
    const string LackColor = "#FFA6BC";

    public Image icon = null!;
    public Text amount = null!;

    /// <summary>A text before the number.</summary>
    public string sign = "";

    BaseItem? _cost;

    /// <param name="cost">The price. It doesn't matter whether it is negative.</param>
    public void Show(BaseItem cost)
    {
        _cost = cost;
        icon.picture = PathUtils.GetIcon(cost.ItemType, cost.Id, star: 0, isLarge: false);
        LoadData();
    }

    public override void LoadData()
    {
        if (_cost == null)
            return;

        // Only the text is coloured: the label's own colour is dimmed by the button while it is disabled.
        var digits = $"{sign}{Math.Abs((long)_cost.Quantity)}";
        amount.text = User.MoneyData.CheckCanBuyItem(_cost) ? digits : $"<color={LackColor}>{digits}</color>";
    }
}
