namespace Lampway;

/// <summary>An effect that is part of a scene, not of a pool, and can be played several times. Not used.</summary>
[Kept]
public class BattleEffect : Component
{
    public virtual void Play() => Node.Restart();
}

/// <summary>A method that is told which shape touches something. Not used.</summary>
[Kept] public delegate void TriggerEvent(Shape other);

/// <summary>A debugging aid: logs an error whenever a contact of its object begins or ends, and when the object is switched off. Not used.</summary>
[Kept]
public class TriggerExitOnDisableComponent : Component
{
    public override void Touched(Shape other) => Log.Error($"[Contacts] {Node.Path}: Touched {other}");

    public override void Parted(Shape other) => Log.Error($"[Contacts] {Node.Path}: Parted {other}");

    public override void Deactivated() => Log.Error($"[Contacts] {Node.Path}: Deactivated");
}
