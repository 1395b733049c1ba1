namespace Lampway;

/// <summary>The gallery: a page each for widgets, figures, sounds, languages and more.</summary>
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
