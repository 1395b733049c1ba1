namespace Lampway;

/// <summary>What a feast sells for money, and a gift a day.</summary>
public abstract class FeastBundleScene(FeastKind feast) : FeastScene(feast)
{
    public EventOffers offers = null!;

    protected override void LoadData() => offers.SetData(Feast.Data.Bundles.Select(bundle =>
        new ShopOffer(bundle, Feast.TextOf($"package_{bundle.Id + 1}"), BaseData.Instance.GetImageFromResources("feasts/bundles"), DetailsKey: "", LogName: $"{Feast.Name}_bundle")));
}

public class ZizezBundleScene() : FeastBundleScene(FeastKind.Halloween);
public class ChristmasBundleScene() : FeastBundleScene(FeastKind.Christmas);
public class NewYearBundleScene() : FeastBundleScene(FeastKind.NewYear);
