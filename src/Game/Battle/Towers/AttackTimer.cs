namespace Lampway;

/// <summary>
/// The wait between two attacks. What is left of the tick in which it ends counts towards the next wait, so the frame rate doesn't change the pace.
/// </summary>
public struct AttackTimer
{
    double _endsAt;

    /// <param name="since">How long the wait must have been over, in seconds.</param>
    public readonly bool IsOver(Clock clock, float since = 0) => clock.Now >= _endsAt + since;

    public void Start(Clock clock, float seconds) => _endsAt = (IsOver(clock) && clock.Now - _endsAt < clock.Delta ? _endsAt : clock.Now) + seconds;
}
