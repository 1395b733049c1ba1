namespace Runtime;

// How a hit pushes a figure. Only the drawing moves: the object, its shadow and the places of its bones stay.
public partial class Puppet
{
    /// <summary>How long a figure swings after a hit, in seconds.</summary>
    const float SwingSeconds = .45f;

    /// <summary>How fast a pushed figure swings to and fro: a full swing is 2π.</summary>
    const float RadiansPerSecond = 18;

    /// <summary>How fast the swinging of a pushed figure fades: after 1 / FadingPerSecond seconds, about a third is left.</summary>
    const float FadingPerSecond = 11;

    /// <summary>About the largest share of a push that the fading swing would reach. Dividing by it makes the swing as wide as the push.</summary>
    const float WidestPart = .454f;

    /// <summary>How far the feet of a pushed figure move sideways, as a share of how far its top does.</summary>
    const float FeetPart = .35f;

    /// <summary>How much lower a pushed figure becomes, as a share of how far it swings.</summary>
    const float SquashPart = .5f;

    Vector2 _swungBefore, _push;
    float _swingSecondsLeft;

    /// <summary>Pushes the figure, which then springs back. Until it has, only a harder push counts.</summary>
    /// <param name="way">The direction. Sideways, the figure's top moves about this far, in screen units.</param>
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
