namespace Lampway;

/// <summary>A second figure, laid over a unit's own: what its blows stir up. It plays each clip that it has too as the body begins it, at the body's pace.</summary>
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

    /// <summary>After a blow that is broken off, as by a kill, the dust still settles. A stunned unit shows none.</summary>
    void Follow(Playing began)
    {
        if (!began.Loop && _figure.Clips.Contains(began.Clip))
            _figure.Play(began.Clip);
        else if (_unit.isStun)
            _figure.Clear(0);
    }
}
