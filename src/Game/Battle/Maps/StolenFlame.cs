namespace Lampway;

/// <summary>A flame that an enemy has taken. It flies from the lamp down to the road, and follows the enemy.</summary>
public class StolenFlame : BaseEffect
{
    /// <summary>How much larger the flame gets for each further one that the enemy took, and its largest scale. They are shown as a single flame.</summary>
    const float Growth = .12f, LargestScale = 2;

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
