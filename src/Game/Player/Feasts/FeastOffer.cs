namespace Lampway;

/// <summary>Leads to a feast, or to one of its things, as long as it is held.</summary>
public class FeastOffer : MapOffer
{
    public EventType feast;

    /// <summary>What it leads to.</summary>
    public TemplateName scene;

    /// <summary>It leads to what is sold for money.</summary>
    public bool needsStore;

    /// <summary>It leads to the bundles alone. These lie over the map, and don't take its place.</summary>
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
