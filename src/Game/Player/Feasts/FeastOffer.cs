namespace Lampway;

/// <summary>An offer on the world map that leads to a screen of a feast or of the Grand Market, while that is open.</summary>
public class FeastOffer : MapOffer
{
    public EventType feast;

    /// <summary>The screen or popup that the offer opens.</summary>
    public TemplateName scene;

    /// <summary>If true, the offer is hidden if there is no store, because it leads to things that are sold for money.</summary>
    public bool needsStore;

    /// <summary>True if the scene is a popup over the map, and not a screen that replaces it.</summary>
    public bool isPopup;

    public override bool IsOpen => (!needsStore || Backend.Get<IStore>().IsOpen) && EventService.Instance.CheckEventOnlineOpen(feast, canOpenNotInternet: false);

    public override long? SecondsLeft => EventService.Instance.GetEventData(feast)?.TimeRemain is > 0 and var left ? left : null;

    public override bool HasGift => BaseUser.Instance.EventData.FeastOf(feast)?.HasGift == true;

    public override void Open(Action onClose)
    {
        if (isPopup)
            SceneManager.Instance.PopUp(scene, onDeactive: _ => onClose());
        else
            SceneManager.Instance.AddScreen(scene);
    }
}
