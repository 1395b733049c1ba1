namespace Lampway;

/// <summary>The rune tab of the hero room: the bag, the rune pages, and over the hero whatever is done with a rune.</summary>
public class RuneSceneContent : ITabContentHeroInfo
{
    public RuneListItem runeContent = null!;
    public RuneComposeController composeController = null!;
    public RuneSetController runeSetController = null!;

    public override void Created()
    {
        runeContent.OnClickItem += HandleOnClickBagRune;
        Node.GetAbove<HeroScene>()?.heroList.OnClick += _ => composeController.Close();   // also for the hero who is chosen already
    }

    /// <summary>Whoever comes back finds the hero, and no sheet over him.</summary>
    public override void Deactivated() => composeController.Close();

    public override void SetData(int heroId)
    {
        runeSetController.Node.Active = BaseUser.Instance.Accessories.RuneData.GetNumberRunes() > 0;   // nobody buys pages for runes that he hasn't got
        runeSetController.SetData(heroId);
        runeContent.ReloadData();
        composeController.SetData(heroId);
    }

    /// <summary>Opens the sheet of that rune.</summary>
    public void Show(RuneItem rune) => composeController.SetData(RuneCallbackType.Menu, rune);

    public void HandleOnClickBagRune(RuneItem rune) => Show(rune);
}
