namespace Lampway;

/// <summary>How much of a feast's currency the player has. A click opens the screen that sells more, if there is one and it isn't open.</summary>
public class FeastCurrencyUI : RisingBalanceUI
{
    /// <summary>The name of the feast's <see cref="FeastKind"/>.</summary>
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
