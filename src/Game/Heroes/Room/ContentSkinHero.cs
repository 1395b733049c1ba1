namespace Lampway;

/// <summary>His outfits, to try on, to buy and to wear.</summary>
public class ContentSkinHero : ITabContentHeroInfo
{
    public Text title = null!;

    public override void SetData(int heroId) => title.text = LocalizeUtils.GetHeroName(heroId);
}
