namespace Lampway;

/// <summary>His four skills, and the points to train them with.</summary>
public class ContentSkillHero : ITabContentHeroInfo
{
    public Text title = null!;

    public override void SetData(int heroId) => title.text = LocalizeUtils.GetHeroName(heroId);
}
