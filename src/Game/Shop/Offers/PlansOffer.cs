namespace Lampway;

/// <summary>The monthly plans, which stay. Whoever has one fetches here what it pays.</summary>
public class PlansOffer : MapOffer
{
    public TemplateName scene;

    static ShopData Shop => BaseUser.Instance.ShopData;

    public override bool IsOpen => ShopPlace.Plans.IsOpen() || HasGift;

    public override bool HasGift => Shop.InvestSmall.CheckCanClaim() || Shop.InvestBig.CheckCanClaim() || Shop.GrowthData.CheckCanReceive();

    public override void Open(Action? onClose = null) => SceneManager.Instance.PopUp(scene, 0, onDeactive: _ => onClose?.Invoke());
}
