namespace Runtime;

// How a figure gives way to a blow. Only what is drawn does so: its object, its shadow and the places of its bones stay.
public partial class Puppet
{
    /// <summary>A swing goes over to the other side after a sixth of a second, by then hardly seen.</summary>
    const float SwingSeconds = .45f, RadiansPerSecond = 18, FadingPerSecond = 11;

    /// <summary>So much of its push a fading swing gets to.</summary>
    const float WidestPart = .454f;

    /// <summary>The feet go this part of the way that the top goes; and it is pressed together by that part of it.</summary>
    const float FeetPart = .35f, SquashPart = .5f;

    Vector2 _swungBefore, _push;
    float _swingSecondsLeft;

    /// <summary>Its top is thrown that far, in screen units of the world, and springs back. Until it has, only a harder push counts: under a hail it doesn't tremble.</summary>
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
