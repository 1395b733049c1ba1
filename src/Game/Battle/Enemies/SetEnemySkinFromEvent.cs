namespace Lampway;

/// <summary>Marks an enemy as part of a feast. Doesn't change its looks in battle.</summary>
[Kept]
public class SetEnemySkinFromEvent : Component
{
    public EventType eventType;
}
