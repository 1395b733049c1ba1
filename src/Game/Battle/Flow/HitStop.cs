namespace Lampway;

/// <summary>A heavy kill makes the battle hold its breath for a blink: a boss's, or now and then a giant's or that of several by one blow.</summary>
public class HitStop : Component
{
    const int Several = 3;

    // Real seconds: a blink is a blink at any speed of the game, and a crowd that falls mustn't stutter.
    const float Seconds = .07f, SecondsBetween = 8;

    BaseUnit? _killer;
    double _lastKill = double.MinValue, _lastStop = double.MinValue;
    int _kills;

    public bool IsOn => World.Clock.RealNow - _lastStop < Seconds;

    public override void Created() => EventManager.UnitKillAnEnemy += HandleOnUnitKillAnEnemy;

    public override void Destroyed() => EventManager.UnitKillAnEnemy -= HandleOnUnitKillAnEnemy;

    void HandleOnUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? killer)
    {
        var now = World.Clock.Now;
        var isSameBlow = killer != null && killer == _killer && now == _lastKill;
        (_kills, _killer, _lastKill) = (isSameBlow ? _kills + 1 : 1, killer, now);

        var isHeavy = enemy.mySize == UnitSize.MINIBOSS || _kills >= Several;
        if (enemy.IsBoss || (isHeavy && World.Clock.RealNow - _lastStop >= SecondsBetween))
            _lastStop = World.Clock.RealNow;
    }
}
