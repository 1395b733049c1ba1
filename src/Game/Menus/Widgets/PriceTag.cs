namespace Lampway;

/// <summary>What something costs in one currency, in red for as long as the player has less.</summary>
public class PriceTag : BalanceView
{
    /// <summary>The palette's red is for parchment, and too dark for a button.</summary>
    const string LackColor = "#FFA6BC";

    public Image icon = null!;
    public Text amount = null!;

    /// <summary>Stands before the number.</summary>
    public string sign = "";

    BaseItem? _cost;

    /// <param name="cost">Whatever its sign.</param>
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

        // The label's own colour belongs to the button, which dulls it while it is out of use.
        var digits = $"{sign}{Math.Abs((long)_cost.Quantity)}";
        amount.text = User.MoneyData.CheckCanBuyItem(_cost) ? digits : $"<color={LackColor}>{digits}</color>";
    }
}
