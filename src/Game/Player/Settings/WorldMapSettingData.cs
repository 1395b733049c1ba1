namespace Lampway;

/// <summary>What the world map passes to its settings screen.</summary>
public class WorldMapSettingData
{
    /// <summary>Called when the settings close. Gets <see cref="PopupCallbackType.ReloadWorldMap"/> if the world map must be shown anew.</summary>
    [Authored] public Action<PopupCallbackType>? Callback;
}
