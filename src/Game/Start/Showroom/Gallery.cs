namespace Lampway;

/// <summary>Every widget, figure, sound and language, a page for each.</summary>
public class Gallery : Component
{
    public const string Scene = "gallery";

    /// <summary>Their children belong together by their places: the first tab opens the first page.</summary>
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
