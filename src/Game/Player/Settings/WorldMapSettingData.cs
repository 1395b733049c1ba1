namespace Lampway;

/// <summary>What the world map passes to its settings screen.</summary>
public class WorldMapSettingData
{
    /// <summary>Called when the screen closes. Says whether the map must be built again.</summary>
    [Authored] public Action<PopupCallbackType>? Callback;
}
