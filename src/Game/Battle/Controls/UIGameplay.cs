namespace Lampway;

/// <summary>A control of the battle. Only one of them can be open at a time.</summary>
public interface UIGameplay
{
    bool IsOpen { get; }

    void Open();

    /// <summary>Closes the control and cancels what it was about to do. Does no harm if it is already closed.</summary>
    void Close();

    /// <summary>Returns what a tap on the map means while the control is open.</summary>
    UI_STATE GetUIType();
}
