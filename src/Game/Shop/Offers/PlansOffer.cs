namespace Lampway;

/// <summary>The monthly plans, which stay. Whoever has one fetches here what it pays.</summary>
public class PlansOffer : MapOffer
{
    public TemplateName scene;

    public override bool IsOpen => ShopPlace.Plans.IsOpen() || HasGift;

    public override bool HasGift => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).Any(plan => plan.HasDue);

    public override void Open(Action onClose) => SceneManager.Instance.PopUp(scene, onDeactive: _ => onClose());
}
