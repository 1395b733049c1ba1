namespace Lampway;

/// <summary>An effect that is part of a scene, not of a pool, and can be played several times.</summary>
[Kept]
public class BattleEffect : Component
{
    public virtual void Play() => Node.Restart();
}

/// <summary>The type of method that a scene can name to be told of a contact.</summary>
[Kept] public delegate void TriggerEvent(Shape other);

/// <summary>
/// A debugging aid for missed contacts. It logs an error whenever a contact of its object begins or ends, and when the object is switched off.
/// </summary>
[Kept]
public class TriggerExitOnDisableComponent : Component
{
    public override void Touched(Shape other) => Log.Error($"[Contacts] {Node.Path}: Touched {other}");

    public override void Parted(Shape other) => Log.Error($"[Contacts] {Node.Path}: Parted {other}");

    public override void Deactivated() => Log.Error($"[Contacts] {Node.Path}: Deactivated");
}
