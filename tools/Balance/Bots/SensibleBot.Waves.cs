namespace Lampway.Balance;

// Calls waves early if its nerve allows it: for gold, and in the tournament for points.
public partial class SensibleBot
{
    /// <summary>An enemy with less of the road left than this scares the bot. For some seconds after that, it doesn't consider the lamp safe.</summary>
    const float ScaringWay = 4, SecondsOfCaution = 45;

    /// <summary>For so many seconds from the start it calls no waves early, because its first towers have enough to do.</summary>
    const float SecondsToSettle = 240;

    float _scaredAt = SecondsToSettle - SecondsOfCaution;

    public Nerve Nerve { get; init; }

    /// <summary>Seconds since an enemy was last close to the lamp.</summary>
    protected float SecondsOfCalm => Controller.Time - _scaredAt;

    /// <summary>True if no flame is lost, no enemy was close to the lamp lately, and none is past half of the road.</summary>
    protected virtual bool IsSafe => SecondsOfCalm > SecondsOfCaution && Battle.CurrentHealth == Battle.TotalHealth && !_enemies.Exists(IsPastHalfWay);

    void CallNextWave()
    {
        if (_enemies.Exists(static enemy => WayLeft(enemy) < ScaringWay))
            _scaredAt = Controller.Time;
        if (Nerve == Nerve.Rash || (Nerve == Nerve.Bold && IsSafe))
            Controller.CallWave(Vector3.Zero);
    }
}

/// <summary>When a player calls the next wave: never early, while the lamp is safe, or always at once.</summary>
public enum Nerve { Calm, Bold, Rash }
