namespace Lampway;

/// <summary>A second figure over a unit's own, for example for dust. When the unit plays a clip once, this plays its own clip of that name.</summary>
public class FxSkeleton : Component
{
    BaseUnit _unit = null!;
    Puppet _body = null!, _figure = null!;

    public override void Created()
    {
        _unit = Node.GetAbove<BaseUnit>()!;
        _body = Node.GetAbove<SkeletonAnimatorAdapter>()!.animator;
        _figure = Node.Get<Puppet>()!;
        _body.Began += Follow;
    }

    public override void Step()
    {
        _figure.speed = _body.speed;
        if (_figure.Now() is { } own && _body.Now() is { } led && own.Clip == led.Clip)
            own.Speed = led.Speed;
    }

    /// <summary>Plays the unit's new clip, unless it loops or this figure lacks it. Then the last one plays on, unless a stun ends it.</summary>
    void Follow(Playing began)
    {
        if (!began.Loop && _figure.Clips.Contains(began.Clip))
            _figure.Play(began.Clip);
        else if (_unit.isStun)
            _figure.Clear(0);
    }
}
