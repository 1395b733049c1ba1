namespace Lampway;

/// <summary>The wait between two attacks. What a tick overshoots counts towards the next, so the pace is the table's at any frame rate.</summary>
public struct AttackTimer
{
    double _endsAt;

    /// <param name="since">For at least so many seconds.</param>
    public readonly bool IsOver(Clock clock, float since = 0) => clock.Now >= _endsAt + since;

    public void Start(Clock clock, float seconds) => _endsAt = (IsOver(clock) && clock.Now - _endsAt < clock.Delta ? _endsAt : clock.Now) + seconds;
}
