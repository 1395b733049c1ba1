namespace Lampway;

/// <summary>Shows a hero in one of its skins. The hero stands at ease, and attacks now and then.</summary>
public class UISplashArtHero : Component
{
    const int MixTrack = 1;
    const float FirstBlowSeconds = 1, LeastCalmSeconds = 10, MostCalmSeconds = 20;

    public Puppet figure = null!;

    /// <summary>The most screen units that a hero may be high. Taller ones are shrunk.</summary>
    public float mostHeight = 240;

    /// <summary>Particles that play when the hero cheers.</summary>
    public List<Particles> sparks = [];

    ContentSkinHeroItem? _hero;
    float _scale;

    public override void Created() => _scale = figure.Node.Scale.X;

    public override void Activated() => ShowOffIn(World.Looks.Between(LeastCalmSeconds, MostCalmSeconds));

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <summary>Shows a hero's figure. If the hero is the same as before, only the skin changes and the clip continues.</summary>
    public void SetData(int heroId, int skinId)
    {
        if (BaseData.Instance.HomeData.GetSplashArt(heroId) is not { } hero || hero.GetAsset(skinId) is not { } skin)
            return;

        figure.skin = skin;
        if (hero == _hero)
            return;

        _hero = hero;
        figure.Node.Scale = new Vector2(Math.Min(_scale, mostHeight / (figure.Height * Screen.UnitsPerWorldUnit)));
        figure.ClearAll();
        figure.Play(hero.IdleName, loop: true);
        if (hero.mixClip != "")
            figure.Play(hero.mixClip, loop: true, MixTrack);
        ShowOffIn(World.Looks.Between(LeastCalmSeconds, MostCalmSeconds));
    }

    /// <summary>Called when the hero tries on a skin, which the player may not own. Shows a flash and, a second later, an attack.</summary>
    public void TryOn()
    {
        figure.Flash();
        ShowOffSoon();
    }

    /// <summary>Lets the hero show an attack in a second.</summary>
    public void ShowOffSoon() => ShowOffIn(FirstBlowSeconds);

    /// <summary>Lets the hero cheer, because something good has happened.</summary>
    public void Cheer()
    {
        figure.Flash();
        sparks.ForEach(light => light.Play());
        Perform(AnimationConstants.CHEER_NAME);
    }

    void ShowOffIn(float seconds) => InvokeProxy.Iinvoke.Invoke(this, ShowOff, seconds);

    void ShowOff() => Perform(_hero?.AttackName);

    void Perform(string? clip)
    {
        if (_hero == null || clip == null)
            return;

        figure.Play(clip);
        figure.Queue(_hero.IdleName, loop: true);
        ShowOffIn(World.Looks.Between(LeastCalmSeconds, MostCalmSeconds));
    }
}
