namespace Lampway;

/// <summary>A control of the battle that the player opens, such as the bag or a hero's portrait. When they open another one, it closes.</summary>
public interface UIGameplay
{
    bool IsOpen { get; }

    void Open();

    /// <summary>Closes the control. Does nothing if it is already closed.</summary>
    void Close();

    /// <summary>Returns what a tap on the map means while the control is open.</summary>
    UI_STATE GetUIType();
}
