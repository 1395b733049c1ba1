namespace Lampway;

/// <summary>A flying shooter that nobody can block. If nothing hurts it for a while, it flies on, instead of hovering in one place forever.</summary>
public class Enemy13Controller : BaseOnlyRangedEnemy
{
    /// <summary>How many seconds it shoots without being hurt before it flies on.</summary>
    const float PatienceSeconds = 10;

    /// <summary>How many seconds it flies on without shooting, after it has long shot without being hurt.</summary>
    const float FlightSeconds = 4;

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
