namespace Lampway;

/// <summary>A flame that an enemy has taken: torn from the lamp, it sweeps down to the road and after him as he runs off.</summary>
public class StolenFlame : BaseEffect
{
    /// <summary>It stands for all that he took, and is larger by so much for each flame after the first.</summary>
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
