namespace Lampway;

/// <summary>What the world map opens its settings with.</summary>
public class WorldMapSettingData
{
    /// <summary>Hears on closing whether the map must be built anew.</summary>
    [Authored] public Action<PopupCallbackType>? Callback;
}
