namespace Lampway;

/// <summary>Shows the hero who dealt the most damage, the damage, and its share of what all heroes dealt. If none dealt any, shows Lucius.</summary>
public class MostValuableHero : Component
{
    public Image splashArtHero = null!;

    /// <summary>The part that shows the damage. Hidden if no hero dealt any.</summary>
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
