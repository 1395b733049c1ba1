namespace Lampway;

/// <summary>A hole that swallows enemies and sends them back to where they entered the map. Bosses and flying enemies don't fall in.</summary>
[Kept]
public class SpaceHole : GroundArea
{
    const float OpeningSeconds = 0.33f, ClosingSeconds = 1, FallSeconds = 0.8f;

    /// <summary>The enemies that are falling into the hole, in order, and the time at which each is sent back to where it entered the map.</summary>
    readonly Queue<(UnitRef Enemy, double Gone)> _falling = new();

    Action Swallow => field ??= TeleportEnemy;

    public void Init(float duration)
    {
        _falling.Clear();
        OpenAfter(0, duration + OpeningSeconds);
        LieFor(duration + OpeningSeconds + ClosingSeconds);
    }

    protected override void Affect(BaseUnit unit)
    {
        if (unit is not BaseEnemy || unit.IsBoss || unit.IsType(UnitType.FLY))
            return;

        unit.SetUnitDeteckAttack(FallSeconds);
        _falling.Enqueue((new(unit), World.Clock.Now + FallSeconds));
        if (_falling.Count == 1)
            After(FallSeconds, Swallow);
    }

    void TeleportEnemy()
    {
        if (_falling.Dequeue().Enemy.Unit is BaseEnemy enemy)
            enemy.TelePort();
        if (_falling.TryPeek(out var next))
            After((float)(next.Gone - World.Clock.Now), Swallow);
    }
}
