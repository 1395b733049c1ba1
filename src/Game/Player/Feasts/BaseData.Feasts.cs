namespace Lampway;

// The tables of the feasts and passes.
public sealed partial class BaseData
{
    public EventScriptableObject EventData => GetDataFromResources<EventScriptableObject>("ScriptableObject/Event", isCache: true)!;
}
