/*
 * Writes the localized name of the given hero into the title.
 */
namespace Lampway;

/// <summary>Who he is.</summary>
public class ContentPromotion : ITabContentHeroInfo
{
    public Text title = null!;

    public override void SetData(int heroId) => title.text = LocalizeUtils.GetHeroName(heroId);
}
