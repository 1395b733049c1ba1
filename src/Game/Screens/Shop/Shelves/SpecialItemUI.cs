namespace Lampway;

/// <summary>Leads to the offers of sponsors, if there are any.</summary>
public class SpecialItemUI : Component
{
    public override void Created() => Node.Active = OfferwallManager.Instance.IsAvailable;

    public void GoOfferWallClick() => OfferwallManager.Instance.ShowOfferwall();
}
