namespace Lampway;

/// <summary>The page of an event. Is filled when its tab is chosen; its info button says what the event is about. Only the gallery has one.</summary>
[Kept]
public abstract class IEventController : Component
{
    /// <summary>The index of the page's tab.</summary>
    public int index;

    public abstract void LoadData();

    public abstract string GetDescriptionInfo();

    public void OnTabbarChanged(int index)
    {
        if (index == this.index)
            LoadData();
    }

    public void OnClickInfoBtn() => PopUpUtils.ShowNotifyRequireLargePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), GetDescriptionInfo());
}
