namespace Lampway;

/// <summary>All his stats, and how much of each he has gained.</summary>
public class ContentInfoHero : ITabContentHeroInfo
{
    public Text title = null!;

    public override void SetData(int heroId) => title.text = LocalizeUtils.GetHeroName(heroId);
}
