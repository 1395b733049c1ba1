namespace Lampway;

/// <summary>Names the feast that an enemy belongs to. Not used.</summary>
[Kept]
public class SetEnemySkinFromEvent : Component
{
    public EventType eventType;
}
