namespace Lampway;

/// <summary>The hero who dealt most, in the outfit that he wears, and how much it was: in numbers, and of what all heroes dealt.</summary>
public class MostValuableHero : Component
{
    public Image splashArtHero = null!;

    /// <summary>Hidden if no hero dealt any damage.</summary>
    public Node? deeds;
    public Text? mvpName, textDamage;

    public void Show()
    {
        var (hero, damage, share) = CheckConditionService.Instance.GetHeroMVP();
        var skin = BaseUser.Instance.InfoData.GetHeroItem(hero)?.GetSkinSelectedId() ?? 0;
        splashArtHero.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSplashArt(hero, skin));
        deeds?.Active = damage > 0;
        mvpName?.text = LocalizeUtils.GetHeroName(hero);
        textDamage?.text = $"{MathF.Round(damage)}({LocalizeUtils.Percent($"{MathF.Round(share * 100)}")})";
    }
}
