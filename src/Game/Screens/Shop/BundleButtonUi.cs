namespace Lampway;

/// <summary>An offer on the world map, with the time that is left.</summary>
public class BundleButtonUi : BaseButtonUI
{
    public TimeRemainUI timeRemainUI = null!;
    public BadgeUI badgeUI = null!;

    /// <summary>The picture and the name of the offer.</summary>
    public Image sign = null!;
    public Text caption = null!;

    /// <param name="onEnd">Called when the offer's time has run out.</param>
    public void SetData(MapOffer offer, Action onClick, Action onEnd)
    {
        Node.Name = offer.name;
        sign.picture = offer.sign;
        caption.key = offer.caption;
        badgeUI.UpdateBadge(offer.HasGift);
        SetData(onClick);

        timeRemainUI.Node.Active = offer.SecondsLeft != null;
        if (offer.SecondsLeft != null)
            timeRemainUI.Follow(() => offer.SecondsLeft, TimeRemainFormatType.HHMMSS, onEnd);
        else
            timeRemainUI.StopUpdateTimeRemain();
    }
}
