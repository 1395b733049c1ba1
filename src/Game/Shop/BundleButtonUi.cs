namespace Lampway;

/// <summary>An offer on the world map, with the time that is left of it and a dot if something in it is free to take.</summary>
public class BundleButtonUi : BaseButtonUI
{
    public TimeRemainUI? timeRemainUI;
    public BadgeUI? badgeUI;

    /// <summary>What is offered.</summary>
    public Image? sign;

    public void SetData(bool isActive, bool isActiveTimeRemain, long timeRemain, int badgeCount, Action? callback)
    {
        SetActive(isActive);
        SetData(isActiveTimeRemain, timeRemain, badgeCount, callback);
    }

    /// <param name="timeRemain">In seconds.</param>
    public void SetData(bool isActiveTimeRemain, long timeRemain, int badgeCount, Action? callback)
    {
        SetTimeRemain(isActiveTimeRemain, timeRemain);
        SetBadge(badgeCount);
        SetData(callback);
    }

    /// <param name="onEnd">The time has run out.</param>
    public void SetTimeRemain(bool isActive, long time, Action? onEnd = null)
    {
        timeRemainUI?.Node.Active = isActive;
        timeRemainUI?.SetTimeRemain(time, TimeRemainFormatType.HHMMSS, onEnd);
    }

    public void SetBadge(int count) => badgeUI?.UpdateBadge(count > 0);
}
