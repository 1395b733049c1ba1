namespace Lampway;

/// <summary>The hero room's tab of runes: the bag, the rune pages (sets of worn runes to switch between), and the sheets that it opens.</summary>
public class RuneSceneContent : ITabContentHeroInfo
{
    public RuneListItem runeContent = null!;
    public RuneComposeController composeController = null!;
    public RuneSetController runeSetController = null!;

    public override void Created()
    {
        runeContent.OnClickItem += HandleOnClickBagRune;
        Node.GetAbove<HeroScene>()?.heroList.OnClick += _ => composeController.Close();   // even if that hero was already chosen
    }

    /// <summary>Closes the open sheet, so that the hero is visible when the player comes back.</summary>
    public override void Deactivated() => composeController.Close();

    public override void SetData(int heroId)
    {
        runeSetController.Node.Active = BaseUser.Instance.Accessories.RuneData.GetNumberRunes() > 0;   // without runes, rune pages are of no use
        runeSetController.SetData(heroId);
        runeContent.ReloadData();
        composeController.SetData(heroId);
    }

    /// <summary>Opens the sheet for this rune.</summary>
    public void Show(RuneItem rune) => composeController.SetData(RuneCallbackType.Menu, rune);

    public void HandleOnClickBagRune(RuneItem rune) => Show(rune);
}
