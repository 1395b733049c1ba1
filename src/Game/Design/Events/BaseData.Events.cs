namespace Lampway;

// What the events offer.
public sealed partial class BaseData
{
    public EventScriptableObject EventData => GetDataFromResources<EventScriptableObject>("ScriptableObject/Event", isCache: true)!;
}
