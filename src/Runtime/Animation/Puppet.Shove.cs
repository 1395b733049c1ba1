namespace Runtime;

// How a figure is pushed by a blow. Only the drawing moves: the object, its shadow and the places of its bones stay.
public partial class Puppet
{
    /// <summary>How a pushed figure swings. It reaches the other side after a sixth of a second, when the movement is hardly visible any more.</summary>
    const float SwingSeconds = .45f, RadiansPerSecond = 18, FadingPerSecond = 11;

    /// <summary>The largest part of a push that a fading swing would reach by itself.</summary>
    const float WidestPart = .454f;

    /// <summary>How far the feet move and how much the figure is pressed together, as shares of how far its top moves.</summary>
    const float FeetPart = .35f, SquashPart = .5f;

    Vector2 _swungBefore, _push;
    float _swingSecondsLeft;

    /// <summary>Pushes the figure's top by this distance, in screen units. It springs back; until then, only a harder push counts.</summary>
    public void Shove(Vector2 way)
    {
        if (_swingSecondsLeft <= 0 || way.LengthSquared() > _push.LengthSquared())
        {
            _swungBefore = Swing();
            _push = way;
            _swingSecondsLeft = SwingSeconds;
        }
    }

    Vector2 Swing()
    {
        if (_swingSecondsLeft <= 0)
            return Vector2.Zero;

        var seconds = SwingSeconds - _swingSecondsLeft;
        var (sin, cos) = MathF.SinCos(RadiansPerSecond * seconds);
        return MathF.Exp(-FadingPerSecond * seconds) * (_swungBefore * cos + _push * sin / WidestPart);
    }

    void GiveWay(Span<PlacedBone> bones)
    {
        var swing = Swing();
        if (swing == Vector2.Zero)
            return;

        var height = Costume.Height;
        var squash = SquashPart * swing.Length();
        swing.X *= Math.Sign(Node.ToWorld.M11);
        var lean = new Matrix3x2(1, 0, (1 - FeetPart) * swing.X / height, 1 - squash / height, FeetPart * swing.X, FeetPart * swing.Y);
        foreach (ref var bone in bones)
            bone = bone with { Matrix = bone.Matrix * lean };
    }
}
