namespace Lampway.Balance;

// Calls waves early if its nerve allows it: for gold, and in the tournament for points.
public partial class SensibleBot
{
    /// <summary>An enemy with less of the road left than this is close to the lamp, and scares the bot.</summary>
    const float ScaringWay = 4;

    /// <summary>For so many seconds after an enemy was close to the lamp, the bot doesn't consider it safe.</summary>
    const float SecondsOfCaution = 45;

    /// <summary>The lamp doesn't count as safe in the first so many seconds (for learners, a few less): the first towers have enough to do.</summary>
    const float SecondsToSettle = 240;

    float _scaredAt = SecondsToSettle - SecondsOfCaution;

    public Nerve Nerve { get; init; }

    /// <summary>Seconds since an enemy was last close to the lamp. If none was, counted from the fourth minute, and negative before that.</summary>
    protected float SecondsOfCalm => Controller.Time - _scaredAt;

    /// <summary>True if enough flames are left, no enemy was close to the lamp lately, and none is past half of the road.</summary>
    protected virtual bool IsSafe => SecondsOfCalm > SecondsOfCaution && HasEnoughFlames && !_enemies.Exists(IsPastHalfWay);

    /// <summary>True while no flame is lost, because each may cost a star. In the tournament, which has no stars, true while more than half are left.</summary>
    static bool HasEnoughFlames => StartGameData.selectedMode == GameMode.TOURNAMENT ? 2 * Battle.CurrentHealth > Battle.TotalHealth : Battle.CurrentHealth == Battle.TotalHealth;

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
