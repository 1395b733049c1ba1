namespace Lampway;

/// <summary>How much the player has of a feast's money. A tap leads to where more is sold, unless that is here or nowhere.</summary>
public abstract class FeastCurrencyUI(FeastKind feast) : RisingBalanceUI
{
    public Node plus = null!;

    public override void Created()
    {
        type = feast.Currency;
        icon.Get<Image>()!.picture = PathUtils.GetIcon(type, id: 0, star: 0, isLarge: false);
    }

    public override void LoadData()
    {
        base.LoadData();
        Node.Get<Image>()!.blocksTaps = plus.Active = feast.SellsBundles && Node.GetAbove<FeastBundleScene>() == null;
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
