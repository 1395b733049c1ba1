namespace Lampway;

/// <summary>A hero in one of his outfits, who moves as he does in battle: he stands at ease, and now and then he shows a blow.</summary>
public class UISplashArtHero : Component
{
    const int MixTrack = 1;
    const float FirstBlowSeconds = 1, LeastCalmSeconds = 10, MostCalmSeconds = 20;

    public Puppet figure = null!;

    /// <summary>In screen units. Whoever would be taller is shown smaller.</summary>
    public float mostHeight = 240;

    /// <summary>The light when he has a reason to cheer.</summary>
    public List<Particles> sparks = [];

    ContentSkinHeroItem? _hero;
    float _scale;

    public override void Created() => _scale = figure.Node.Scale.X;

    public override void Activated() => ShowOffIn(World.Looks.Between(LeastCalmSeconds, MostCalmSeconds));

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <summary>Another hero begins anew; the same one changes his clothes in the middle of whatever he does.</summary>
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

    /// <summary>He has just put something on.</summary>
    public void TryOn()
    {
        figure.Flash();
        ShowOffSoon();
    }

    /// <summary>He tries how one fights in what he wears.</summary>
    public void ShowOffSoon() => ShowOffIn(FirstBlowSeconds);

    /// <summary>Something good has happened to him.</summary>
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
