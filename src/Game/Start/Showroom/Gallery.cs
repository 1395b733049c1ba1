namespace Lampway;

/// <summary>Shows parts of the game to its makers: a page each for widgets, lists, figures, sounds and languages.</summary>
public class Gallery : Component
{
    public const string Scene = "gallery";

    /// <summary>Tabs and pages belong together by their order: the first tab opens the first page.</summary>
    public ToggleGroup tabs = null!;
    public Node pages = null!;
    public Toggle figures = null!;
    public FiguresPage figurespage = null!;

    public override void Started() => OnTab();

    public void ShowFigure(FigureSkin skin)
    {
        figures.on = true;
        figurespage.Show(skin);
    }

    public void OnTab()
    {
        foreach (var page in pages.Children)
            page.Active = page.Index == tabs.Chosen?.Node.Index;
    }
}
