namespace Lampway;

/// <summary>Makes a flame or its glow flicker, each in its own rhythm.</summary>
public class Flicker : Component
{
    public Visual light = null!;

    /// <summary>The largest share that the light loses: `dims` of its brightness, `shrinks` of its height.</summary>
    public float dims = .3f, shrinks;

    /// <summary>The shortest and the longest time, in seconds, in which the light changes to its next random strength.</summary>
    public Vector2 seconds = new(.08f, .3f);

    float _fullAlpha, _fullHeight;
    float _from, _to, _part = 1, _partPerSecond;

    public override void Created()
    {
        _fullAlpha = light.color.A;
        _fullHeight = Node.Scale.Y;
    }

    public override void Step()
    {
        if (_part >= 1)
        {
            _from = _to;
            _to = World.Looks.NextSingle();
            _part = 0;
            _partPerSecond = 1 / World.Looks.Between(seconds.X, seconds.Y);
        }

        _part = Math.Min(1, _part + World.Clock.RealDelta * _partPerSecond);
        var weakness = float.Lerp(_from, _to, _part);
        light.color = light.color with { A = _fullAlpha * (1 - dims * weakness) };
        Node.Scale = Node.Scale with { Y = _fullHeight * (1 - shrinks * weakness) };
    }
}
