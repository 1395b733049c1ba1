namespace Lampway;

/// <summary>An enemy that soldiers can't reach. If nothing else hurts it either, it flies on after a while. Otherwise it would hover there forever.</summary>
public class Enemy13Controller : BaseOnlyRangedEnemy
{
    /// <summary>How long it shoots without being hurt, and how long it then flies on without shooting, in seconds.</summary>
    const float PatienceSeconds = 10, FlightSeconds = 4;

    public Arrow myArrow = null!;

    float _secondsUnharmed, _secondsOff;

    protected override bool CanWatch => _secondsOff <= 0 && base.CanWatch;

    public override void Init()
    {
        _secondsUnharmed = 0;
        _secondsOff = 0;
        base.Init();
    }

    public override void UpdateManually()
    {
        _secondsOff -= World.Clock.Delta;
        if (AIState == AI_STATE.ATTACK && (_secondsUnharmed += World.Clock.Delta) > PatienceSeconds && readyToAttack)
        {
            _secondsUnharmed = 0;
            _secondsOff = FlightSeconds;
        }
        base.UpdateManually();
    }

    public override void TakeDamage(CombatEvent hit)
    {
        base.TakeDamage(hit);
        if (hit.Damage > 0)
            _secondsUnharmed = 0;
    }

    protected override void Launch(float damage, BaseUnit victim) => LaunchArrow(myArrow, ShotSeconds, damage, victim);
}
