namespace Lampway;

/// <summary>What a feast sells for money, and a gift a day.</summary>
public abstract class FeastBundleScene(FeastKind feast) : FeastScene(feast)
{
    public EventOffers offers = null!;

    protected override void LoadData() => offers.SetData(Feast.Data.Bundles.Select(Feast.Present));
}

public class ZizezBundleScene() : FeastBundleScene(FeastKind.Halloween);
public class ChristmasBundleScene() : FeastBundleScene(FeastKind.Christmas);
public class NewYearBundleScene() : FeastBundleScene(FeastKind.NewYear);
