namespace Lampway;

/// <summary>A feast's screen with bundles for real money and the daily gift.</summary>
public class FeastBundleScene : FeastScene
{
    public EventOffers offers = null!;

    protected override void LoadData() => offers.SetData(Feast.Data.Bundles.Select(Feast.Present));
}
