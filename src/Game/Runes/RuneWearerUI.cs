namespace Lampway;

/// <summary>A hero's face beside a rune: he wears it on another page, or he wears a lesser one of its kind. Hidden if there is nobody.</summary>
public class RuneWearerUI : Component
{
    public Image wearer = null!;

    /// <summary>It beats his.</summary>
    public Node better = null!;

    static Accessory Accessories => BaseUser.Instance.Accessories;

    public void ShowWearer(RuneItem rune) => Show(rune, isBetter: false);

    public void ShowBeaten(RuneItem rune) => Show(Accessories.RuneData.GetBeaten(rune), isBetter: true);

    void Show(RuneItem? worn, bool isBetter)
    {
        var heroId = worn == null ? -1 : Accessories.RuneData.GetWearer(worn);
        Node.Active = heroId >= 0;
        better.Active = isBetter;
        if (heroId >= 0)
            wearer.picture = BaseData.Instance.GetHeroImageFromResources(heroId, Accessories.GetSkinIdCurrent(heroId));
    }
}
