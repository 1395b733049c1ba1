namespace Lampway;

/// <summary>A hero's portrait beside a rune: who wears it on another rune page, wears a weaker one of its kind, or has a free place.</summary>
public class RuneWearerUI : Component
{
    public Image wearer = null!;

    /// <summary>An arrow beside the portrait, shown if the hero would profit from the rune.</summary>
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
