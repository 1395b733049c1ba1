namespace Lampway;

/// <summary>The tab of an event. Says how long the event lasts, and has a badge while something can be claimed there.</summary>
public class EventTabbarButtonUI : Component
{
    public EventType eventType;
    public BadgeUI badgeGo = null!;
    public TimeRemainUI timeRemainUI = null!;

    /// <param name="timeRemain">The seconds until the event ends. Negative if it has no end.</param>
    /// <param name="detailsFormat">The text around the time, {0}.</param>
    /// <param name="detailsDefault">Shown instead if the event has no end. If empty, the tab says "no time limit".</param>
    public void SetData(bool canReceive, bool isActive, long timeRemain, bool isShowTime, string detailsFormat, string detailsDefault)
    {
        SetActive(isActive);
        UpdateBadge(canReceive);
        timeRemainUI.Node.Active = isShowTime;
        if (timeRemain >= 0)
        {
            var end = TimeManager.NowInSeconds + timeRemain;
            timeRemainUI.Follow(() => end - TimeManager.NowInSeconds, detailsFormat, TimeRemainFormatType.DDHHMMSS);
        }
        else
        {
            timeRemainUI.StopUpdateTimeRemain();
            timeRemainUI.SetText(detailsDefault == "" ? LocalizeUtils.GetText(LocalizeKey.TIME_UNLIMITED) : detailsDefault);
        }
    }

    public void SetActive(bool isShown) => Node.Active = isShown;

    public void UpdateBadge(bool isShown) => badgeGo.UpdateBadge(isShown);
}
