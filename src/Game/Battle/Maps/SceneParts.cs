namespace Lampway;

/// <summary>An effect that lies in a scene instead of a pool, and can be played again.</summary>
[Kept]
public class BattleEffect : Component
{
    public virtual void Play() => Node.Restart();
}

/// <summary>What a scene may name to hear of a contact.</summary>
[Kept] public delegate void TriggerEvent(Shape other);

/// <summary>For finding out why a contact is missed: logs as errors each one that begins or ends on its object, and its being switched off.</summary>
[Kept]
public class TriggerExitOnDisableComponent : Component
{
    public override void Touched(Shape other) => Log.Error($"[Contacts] {Node.Path}: Touched {other}");

    public override void Parted(Shape other) => Log.Error($"[Contacts] {Node.Path}: Parted {other}");

    public override void Deactivated() => Log.Error($"[Contacts] {Node.Path}: Deactivated");
}
