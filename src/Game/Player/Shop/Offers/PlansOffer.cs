namespace Lampway;

/// <summary>Opens the popup with the plans, which pay day by day or map by map. Players buy them there, and claim the payments.</summary>
public class PlansOffer : MapOffer
{
    public TemplateName scene;

    public override bool IsOpen => ShopPlace.Plans.IsOpen() || HasGift;

    public override bool HasGift => BaseUser.Instance.ShopData.HasDuePlan;

    public override void Open(Action onClose) => SceneManager.Instance.PopUp(scene, onDeactive: _ => onClose());
}
