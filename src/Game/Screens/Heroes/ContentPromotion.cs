/*
 * Fills the tab from a hero's id alone: the hero's item tells which skin the portrait wears, and
 * the id picks the texts.
 */
namespace Lampway;

/// <summary>The hero room's tab about a hero's character: the story, strengths and weaknesses, and a quote.</summary>
public class ContentPromotion : ITabContentHeroInfo
{
    public Text title = null!, tag = null!, story = null!, good = null!, poor = null!, says = null!;
    public Image portrait = null!;

    public override void SetData(int heroId)
    {
        // Needs an id that has a hero item, since the next line would throw on null.
        var hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        portrait.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSplashArt(heroId, hero.GetSkinSelectedId()));
        title.text = LocalizeUtils.GetHeroName(heroId);
        // The id ends each key, so hero 3 needs five texts of its own, from `HERO_TAG` + 3 to
        // `HERO_SAYS` + 3.
        tag.key = LocalizeKey.HERO_TAG + heroId;
        story.key = LocalizeKey.HERO_DETAILS + heroId;
        good.key = LocalizeKey.HERO_GOOD + heroId;
        poor.key = LocalizeKey.HERO_POOR + heroId;
        says.key = LocalizeKey.HERO_SAYS + heroId;
    }
}
