namespace Lampway;

/// <summary>The button of an offer or feast on the world map: its picture, its name and, for some, the time that is left.</summary>
public class BundleButtonUi : BaseButtonUI
{
    public TimeRemainUI timeRemainUI = null!;
    public BadgeUI badgeUI = null!;

    /// <summary>The picture of the offer.</summary>
    public Image sign = null!;

    /// <summary>The short name of the offer.</summary>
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
