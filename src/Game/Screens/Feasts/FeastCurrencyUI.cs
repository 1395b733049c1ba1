namespace Lampway;

/// <summary>How much the player has of a feast's money. A tap leads to where more is sold, unless that is here or nowhere.</summary>
public class FeastCurrencyUI : RisingBalanceUI
{
    /// <summary>The name of its <see cref="FeastKind"/>.</summary>
    public string feast = null!;

    public Node plus = null!;

    FeastKind Feast => field ??= FeastKind.Named(feast);

    public override void Created()
    {
        type = Feast.Currency;
        icon.Get<Image>()!.picture = PathUtils.GetIcon(type, id: 0, star: 0, isLarge: false);
    }

    public override void LoadData()
    {
        base.LoadData();
        Node.Get<Image>()!.blocksTaps = plus.Active = Feast.SellsBundles && Node.GetAbove<FeastBundleScene>() == null;
    }

    public void OnClickBuy() => SceneManager.Instance.PopUpOnce(Feast.Bundles);
}
