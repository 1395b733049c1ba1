namespace Lampway;

// The events' side of the design data: feasts, the Grand Market, the tournament's pass and the limited bundles.
public sealed partial class BaseData
{
    public EventScriptableObject EventData => GetDataFromResources<EventScriptableObject>("ScriptableObject/Event", isCache: true)!;
}
