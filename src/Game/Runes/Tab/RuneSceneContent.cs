namespace Lampway;

/// <summary>The rune tab of the hero room: the bag, the rune pages, and over the hero whatever is done with a rune.</summary>
public class RuneSceneContent : ITabContentHeroInfo
{
    public RuneListItem runeContent = null!;
    public RuneComposeController composeController = null!;

    public override void Created() => runeContent.OnClickItem += HandleOnClickBagRune;

    public override void SetData(int heroId)
    {
        runeContent.ReloadData();
        composeController.SetData(heroId);
    }

    public void HandleOnClickBagRune(RuneItem rune) => composeController.SetData(RuneCallbackType.Menu, rune);
}
