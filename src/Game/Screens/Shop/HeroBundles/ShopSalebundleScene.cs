namespace Lampway;

/// <summary>Sells a bundle with heroes.</summary>
public class ShopSalebundleScene : OfferScene
{
    /// <summary>Prepares the showroom's example: the bundle with two heroes, for a player who has neither.</summary>
    public override object? Sample => SampleOf(bundle: 12);

    /// <summary>A bundle as the shop shows it.</summary>
    public static ShopOffer Present(SaleBundleItemData bundle) => new(bundle, LocalizeUtils.GetText(LocalizeKey.GetFormat(LocalizeKey.SHOP_RESOURCE_NAME, bundle.Id)),
        BaseData.Instance.GetImageFromResources(PathUtils.ShopResourceIcon(bundle.Id)), LocalizeKey.GetFormat(LocalizeKey.SHOP_SALEBUNDLE_DETAILS, bundle.Id), LogName: "resource");

    protected static ShopOffer SampleOf(int bundle)
    {
        UsualPlayer.GrowUpTo(map: 12);
        return Present(BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle).ElementAt(bundle));
    }
}

/// <summary>Sells the bundle whose heroes the player can choose.</summary>
public class ShopSalebundleSpecialScene : ShopSalebundleScene
{
    public override object? Sample => SampleOf(SaleBundleSpecialItemData.BundleId);
}
