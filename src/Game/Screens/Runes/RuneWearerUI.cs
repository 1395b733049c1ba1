namespace Lampway;

/// <summary>A hero's face beside a rune: he wears it on another page, he wears a lesser one of its kind, or he has a place for it. Hidden if there is nobody.</summary>
public class RuneWearerUI : Component
{
    public Image wearer = null!;

    /// <summary>He should wear it.</summary>
    public Node better = null!;

    static Accessory Accessories => BaseUser.Instance.Accessories;

    public void ShowWearer(RuneItem? rune) => Show(Accessories.RuneData.GetWearer(rune), isBetter: false);

    public void ShowBeaten(RuneItem rune) => Show(Accessories.RuneData.GetWearer(Accessories.RuneData.GetBeaten(rune)), isBetter: true);

    public void ShowHeroFor(RuneItem rune) => Show(Accessories.RuneData.GetHeroFor(rune), isBetter: true);

    void Show(int heroId, bool isBetter)
    {
        Node.Active = heroId >= 0;
        better.Active = isBetter;
        if (heroId >= 0)
            wearer.picture = BaseData.Instance.GetHeroImageFromResources(heroId, Accessories.GetSkinIdCurrent(heroId));
    }
}
