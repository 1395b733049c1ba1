namespace Lampway;

/// <summary>Sells a bundle with heroes.</summary>
public class ShopSalebundleScene : OfferScene
{
    /// <summary>Prepares the showroom's example: the bundle with two heroes, for a player who has neither.</summary>
    public override object? Sample => SampleOf(bundle: 12);

    protected static ShopOffer SampleOf(int bundle)
    {
        UsualPlayer.GrowUpTo(map: 12);
        return new(BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle).ElementAt(bundle), LocalizeUtils.GetText(LocalizeKey.GetFormat(LocalizeKey.SHOP_RESOURCE_NAME, bundle)),
            BaseData.Instance.GetImageFromResources(PathUtils.ShopResourceIcon(bundle)), LocalizeKey.GetFormat(LocalizeKey.SHOP_SALEBUNDLE_DETAILS, bundle));
    }
}

/// <summary>Sells the bundle whose heroes the player can choose.</summary>
public class ShopSalebundleSpecialScene : ShopSalebundleScene
{
    public override object? Sample => SampleOf(SaleBundleSpecialItemData.BundleId);
}
