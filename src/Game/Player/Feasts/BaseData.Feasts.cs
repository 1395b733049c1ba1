namespace Lampway;

// What the feasts and passes offer.
public sealed partial class BaseData
{
    public EventScriptableObject EventData => GetDataFromResources<EventScriptableObject>("ScriptableObject/Event", isCache: true)!;
}
