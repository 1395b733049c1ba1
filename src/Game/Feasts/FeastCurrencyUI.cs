namespace Lampway;

/// <summary>How much the player has of a feast's money. A tap shows where more is sold.</summary>
public abstract class FeastCurrencyUI(FeastKind feast) : RisingBalanceUI
{
    public override void Created()
    {
        type = feast.Currency;
        icon.Get<Image>()!.picture = PathUtils.GetIcon(type, id: 0, star: 0, isLarge: false);
    }

    public void OnClickBuy()
    {
        if (feast.IsOpen)
            SceneManager.Instance.PopUpOnce(feast.Bundles);
    }
}

public class UIHalloweenCurrencyData() : FeastCurrencyUI(FeastKind.Halloween);
public class UIChristmasCurrencyData() : FeastCurrencyUI(FeastKind.Christmas);
public class UINewYearCurrencyData() : FeastCurrencyUI(FeastKind.NewYear);
