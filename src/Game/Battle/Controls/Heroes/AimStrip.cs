namespace Lampway;

/// <summary>Marks the strip of ground that a hero's skill will hit: from where he will cast it, through the chosen point and beyond.</summary>
public class AimStrip : Component
{
    public Sprite look = null!;

    Vector2 _middle, _way, _half;

    public void Span(Vector3 from, Vector3 through, BaseSkillHero skill)
    {
        var way = (through - from).AsVector2();
        _way = way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way);
        _half = new(skill.lineLength / 2, skill.region);
        _middle = from.AsVector2() + _way * _half.X;
        Node.WorldPosition = new(_middle, from.Z);
        Node.WorldAngle = MathUtils.AngleOf(_way);
        look.size = 2 * _half;
    }

    /// <summary>Returns the place in the strip that is nearest to the given one.</summary>
    public Vector2 Nearest(Vector2 place)
    {
        var apart = place - _middle;
        var side = new Vector2(-_way.Y, _way.X);
        return _middle + _way * Math.Clamp(Vector2.Dot(apart, _way), -_half.X, _half.X) + side * Math.Clamp(Vector2.Dot(apart, side), -_half.Y, _half.Y);
    }
}
