namespace Lampway;

/// <summary>Marks an enemy as belonging to a festival. In battle it looks as it always does.</summary>
[Kept]
public class SetEnemySkinFromEvent : Component
{
    public EventType eventType;
}
