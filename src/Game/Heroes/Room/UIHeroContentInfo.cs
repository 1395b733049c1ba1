namespace Lampway;

/// <summary>The chosen hero as he stands and moves, with his level and the price of the next.</summary>
public class UIHeroContentInfo : Component
{
    public Text textName = null!, textNickName = null!, textLevel = null!;
    public UISplashArtHero splashArt = null!;

    /// <summary>The runes that he wears.</summary>
    public RuneHeroContent heroContent = null!;

    public void SetData(int heroId)
    {
        var hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        textName.text = LocalizeUtils.GetHeroName(heroId);
        textNickName.key = $"hero/hero_tag_{heroId}";
        textLevel.text = $"{LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_LEVEL)} {hero.Level}/{LockScene.Instance.LimitMaxLevelHero}";
        splashArt.SetData(heroId, hero.GetSkinSelectedId());
        heroContent.SetData(heroId);
    }
}
