namespace Lampway;

/// <summary>The flame that an enemy steals from the gate lamp: one or more of the player's lives. It flies after the enemy.</summary>
public class StolenFlame : BaseEffect
{
    /// <summary>By how much the flame's scale grows for each life that the enemy costs beyond the first. For one life, the scale is 1.</summary>
    const float Growth = .12f;

    /// <summary>The largest scale of the flame, however many lives the enemy took.</summary>
    const float LargestScale = 2;

    Vector3 _lamp, _road, _away;
    float _seconds;

    public void Init(Vector3 lamp, BaseEnemy thief)
    {
        var head = thief.EffectHeadPoint;
        _lamp = lamp;
        _road = head with { X = lamp.X };
        _away = head + thief.direction * (thief.moveSpeed * liveTime);
        _seconds = 0;
        SetSize(Math.Min(1 + Growth * (thief.cost - 1), LargestScale));
        Init(lamp);
    }

    public override void Step()
    {
        var part = (_seconds += World.Clock.Delta) / liveTime;
        SetPosition(Bezier.GetPoint(_lamp, _road, _away, part * part));
    }
}
