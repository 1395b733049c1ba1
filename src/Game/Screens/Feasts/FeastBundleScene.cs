namespace Lampway;

/// <summary>What a feast sells for money, and a gift a day.</summary>
public class FeastBundleScene : FeastScene
{
    public EventOffers offers = null!;

    protected override void LoadData() => offers.SetData(Feast.Data.Bundles.Select(Feast.Present));
}
