namespace Lampway;

/// <summary>Shows the stars of a victory. First their empty sockets appear, then the stars fall into them one after another.</summary>
public class StarRow : Component
{
    const float OpenAfterSeconds = 1, OpenSeconds = .25f, SecondsBetweenSockets = .14f;
    const float FallSeconds = .22f, RestSeconds = .16f, FallsFromScale = 2.6f;

    /// <summary>By which share a star's width and height grow for a moment when it lands. Below 0, they shrink.</summary>
    const float Flattening = -.3f;

    /// <summary>How far the window trembles when a star lands, in screen units.</summary>
    const float TremblesBy = 5;

    /// <summary>How long the star wobbles and the window trembles when it lands, in seconds.</summary>
    const float ImpactSeconds = .3f;

    /// <summary>Seconds from the start of the animation until the first star's sound. Any earlier, the fanfare would drown it.</summary>
    const float FirstChimeSeconds = 2;

    public SoundStarVictory chimes = null!;
    public Node panel = null!;

    /// <summary>The picture of a star for each difficulty.</summary>
    public List<Picture> looks = [];

    readonly List<(Node Node, float Scale)> _sockets = [];

    public override void Created() => _sockets.AddRange(chimes.listStart.Select(star => (star.Parent!, star.Parent!.Scale.X)));

    /// <summary>Hides the stars and their sockets. Empty sockets would look like a result without stars.</summary>
    public void Clear()
    {
        chimes.listStart.ForEach(star => star.Active = false);
        _sockets.ForEach(socket => socket.Node.Scale = Vector2.Zero);
    }

    public Routine ShowStar(int count, DifficultyType difficulty) => Run(Fall(count, looks[(int)difficulty]));

    IEnumerable<Wait> Fall(int count, Picture look)
    {
        yield return Wait.RealSeconds(OpenAfterSeconds);
        foreach (var (socket, scale) in _sockets)
        {
            socket.ScaleTo(scale, OpenSeconds).Ease(Ease.OutBack).RealTime();
            yield return Wait.RealSeconds(SecondsBetweenSockets);
        }
        yield return Wait.RealSeconds(FirstChimeSeconds - FallSeconds - OpenAfterSeconds - _sockets.Count * SecondsBetweenSockets);
        foreach (var (place, star) in chimes.listStart.Take(count).Index())
        {
            var image = star.Get<Image>()!;
            image.picture = look;
            star.Active = true;
            World.Tweens.Run(star, FallSeconds, done => Show(image, done * done)).RealTime();
            Show(image, 0);
            yield return Wait.RealSeconds(FallSeconds);
            Show(image, 1);
            chimes.PlaySoundStar(place);
            star.Punch(Flattening, ImpactSeconds).RealTime();
            panel.Shake(new Vector2(0, TremblesBy), ImpactSeconds).RealTime();
            yield return Wait.RealSeconds(RestSeconds);
        }
        Run(chimes.IShowEffectVictory());
    }

    static void Show(Image star, float fallen)
    {
        star.Node.Scale = new Vector2(float.Lerp(FallsFromScale, 1, fallen));
        star.color = Color.White with { A = Math.Min(4 * fallen, 1) };
    }
}
