namespace Lampway;

/// <summary>The monthly plans, which are always offered. Players who have one also claim its payments here.</summary>
public class PlansOffer : MapOffer
{
    public TemplateName scene;

    public override bool IsOpen => ShopPlace.Plans.IsOpen() || HasGift;

    public override bool HasGift => BaseUser.Instance.ShopData.HasDuePlan;

    public override void Open(Action onClose) => SceneManager.Instance.PopUp(scene, onDeactive: _ => onClose());
}
