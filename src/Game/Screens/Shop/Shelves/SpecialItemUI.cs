namespace Lampway;

/// <summary>A button to sponsors' offers, which pay the player crystals for trying them. Hidden if there are none.</summary>
public class SpecialItemUI : Component
{
    public override void Created() => Node.Active = OfferwallManager.Instance.IsAvailable;

    public void GoOfferWallClick() => OfferwallManager.Instance.ShowOfferwall();
}
