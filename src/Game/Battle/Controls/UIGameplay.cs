namespace Lampway;

/// <summary>A control of the battle of which only one is open at a time.</summary>
public interface UIGameplay
{
    bool IsOpen { get; }

    void Open();

    /// <summary>Undoes what is pending in it. Harmless on one that is closed already.</summary>
    void Close();

    /// <summary>What a tap on the map means while it is open.</summary>
    UI_STATE GetUIType();
}
