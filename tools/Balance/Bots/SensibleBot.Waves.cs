namespace Lampway.Balance;

// It may call waves before their time: for gold, and in the tournament for points.
public partial class SensibleBot
{
    /// <summary>Whoever has no more of the road before him scares it, and for a while after that the lamp isn't safe.</summary>
    const float ScaringWay = 4, SecondsOfCaution = 45;

    /// <summary>Until then its first towers have enough to do.</summary>
    const float SecondsToSettle = 240;

    float _scaredAt = SecondsToSettle - SecondsOfCaution;

    public Nerve Nerve { get; init; }

    /// <summary>Since somebody was close to the lamp.</summary>
    protected float SecondsOfCalm => Controller.Time - _scaredAt;

    /// <summary>It has lost nothing yet, and nobody is on his way to change that.</summary>
    protected virtual bool IsSafe => SecondsOfCalm > SecondsOfCaution && Battle.CurrentHealth == Battle.TotalHealth && !_enemies.Exists(IsPastHalfWay);

    void CallNextWave()
    {
        if (_enemies.Exists(static enemy => WayLeft(enemy) < ScaringWay))
            _scaredAt = Controller.Time;
        if (Nerve == Nerve.Rash || (Nerve == Nerve.Bold && IsSafe))
            Controller.CallWave(Vector3.Zero);
    }
}

/// <summary>When a player calls the next wave: never, while the lamp is safe, or as soon as it stands at the gates.</summary>
public enum Nerve { Calm, Bold, Rash }
