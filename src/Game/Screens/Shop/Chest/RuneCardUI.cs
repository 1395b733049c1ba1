namespace Lampway;

/// <summary>A card from the rune chest. If its rune has five or six stars, the card's back already shows that.</summary>
public class RuneCardUI : Component
{
    const float TurnSeconds = .28f, SpinDegreesPerSecond = 14, FlightArc = 150, PromisingAlpha = .5f;

    public Node body = null!, face = null!, burst = null!;
    public Group light = null!;
    public Sprite paper = null!, halo = null!, rays = null!;
    public RuneItemUI rune = null!;
    public RuneWearerUI wearer = null!;
    public Text title = null!;

    /// <summary>The pictures of the card's back: for most runes, for five stars, and for six.</summary>
    public List<Picture> backs = [];

    /// <summary>The colours of the light behind the card: for most runes, for five stars, and for six.</summary>
    public List<Color> lights = [];

    /// <summary>The pictures of the card's front, for one to six stars.</summary>
    public List<Picture> faces = [];

    public RuneItem Data { get; private set; } = null!;
    public bool IsGreat => RuneUtils.IsValuable(Data);
    public bool IsTurned { get; private set; }

    /// <summary>0 for most runes, 1 for five stars, 2 for six.</summary>
    int Rank => Math.Max(0, backs.Count - 1 - LockScene.Instance.LimitMaxStarRune + Data.Star);

    /// <summary>Gives the card a newly drawn rune, and lays it face down.</summary>
    /// <param name="behindAll">The parent for the light, so that it doesn't shine on other cards.</param>
    /// <param name="isAlone">True if this is the only card. Then there is room for rays.</param>
    public void SetData(RuneItem drawn, Node behindAll, bool isAlone)
    {
        if (light.Node.Parent != behindAll)
            light.Node.MoveTo(behindAll);
        Data = drawn;
        rune.SetData(drawn);
        rune.img.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneIconNew(drawn.Star));
        title.text = LocalizeUtils.GetRuneName(drawn.Id);
        wearer.ShowHeroFor(drawn);
        halo.color = rays.color = lights[Rank];
        rays.Node.Active = isAlone;
        light.alpha = 0;
        World.Tweens.Stop(this);
        World.Tweens.Stop(Node);
        World.Tweens.Stop(light);
        burst.Active = false;
        Show(isTurned: false);
        body.Scale = Vector2.One;
    }

    public override void Activated() => light.Node.Active = true;

    public override void Deactivated() => light.Node.Active = false;

    public override void Step()
    {
        light.Node.Position = Node.Position;
        light.Node.Scale = Node.Scale;
        halo.Node.Scale = body.Scale;
        rays.Node.Angle += SpinDegreesPerSecond * World.Clock.RealDelta;
    }

    public void OnClickCard() => Node.GetAbove<RuneChestScene>()!.OnClickCard(Data);

    /// <summary>Moves the card in an arc from the chest to its place. It spins once on the way, still face down.</summary>
    public void Fly(Vector2 from, Vector2 to, float scale, float seconds, float delay)
    {
        var box = Node.Get<Box>()!;
        box.offset = from;
        Node.Scale = Vector2.Zero;
        World.Tweens.Run(this, seconds, part =>
        {
            box.offset = Vector2.Lerp(from, to, part) + new Vector2(0, FlightArc * float.SinPi(part));
            Node.Scale = new Vector2(scale * Math.Min(1, .25f + part));
            Node.Angle = 360 * (1 - part) * Math.Sign(from.X - to.X + .1f);
        }).Ease(Ease.OutCubic).Delay(delay).RealTime();
        if (IsGreat)
            light.FadeTo(PromisingAlpha, seconds).Delay(delay + seconds).RealTime();
    }

    /// <summary>Moves the card to this point, and shrinks it to nothing on the way.</summary>
    public void Leave(Vector2 to, float seconds)
    {
        light.FadeTo(0, seconds).RealTime();
        Node.MoveTo(to, seconds).Ease(Ease.InQuad).RealTime();
        Node.ScaleTo(0, seconds).Ease(Ease.InCubic).RealTime();
    }

    /// <summary>Shakes the card before it is turned over, to announce a good rune.</summary>
    public void Tremble(float seconds)
    {
        light.FadeTo(1, seconds).RealTime();
        body.Shake(4, seconds).RealTime();
    }

    public void Turn()
    {
        IsTurned = true;
        World.Tweens.Run(this, TurnSeconds, part =>
        {
            body.Scale = new Vector2(Math.Abs(float.CosPi(part)), 1 + .12f * float.SinPi(part));
            if (part >= .5f && !face.Active)
                Show(isTurned: true);
        }).RealTime();
        if (!IsGreat)
            return;

        light.alpha = 1;
        burst.Restart();
    }

    void Show(bool isTurned)
    {
        IsTurned = isTurned;
        face.Active = isTurned;
        paper.picture = isTurned ? faces[Data.Star] : backs[Rank];
    }
}
