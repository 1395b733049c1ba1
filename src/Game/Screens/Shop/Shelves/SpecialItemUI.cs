namespace Lampway;

/// <summary>A button to the sponsors' offers. Hidden if there are none.</summary>
public class SpecialItemUI : Component
{
    public override void Created() => Node.Active = OfferwallManager.Instance.IsAvailable;

    public void GoOfferWallClick() => OfferwallManager.Instance.ShowOfferwall();
}
