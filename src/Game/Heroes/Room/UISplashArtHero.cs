namespace Lampway;

/// <summary>A hero in one of his outfits, who moves as he does in battle.</summary>
public class UISplashArtHero : Component
{
    public Puppet figure = null!;

    public void SetData(int heroId, int skinId)
    {
        if (BaseData.Instance.HomeData.GetSplashArt(heroId) is not { } art || art.GetAsset(skinId) is not { } skin || figure.skin == skin)
            return;

        figure.skin = skin;
        figure.Play(art.IdleName, loop: true);
    }
}
