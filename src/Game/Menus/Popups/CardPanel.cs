namespace Lampway;

/// <summary>Fits a popup's panel to its cards. If five fit in a row, six make two rows of three. Too many cards scroll.</summary>
public class CardPanel : Component
{
    const float CutRow = .55f;   // at most this share of the first row that doesn't fit is still visible, to show that there is more

    static readonly Vector2 Largest = new(1200, 620);

    public int mostColumns = 5, mostWholeRows = 2;
    public Box panel = null!;
    public Stack grid = null!;
    public ScrollArea scroller = null!;

    /// <summary>The template of the cards.</summary>
    public Box card = null!;

    /// <summary>The width and height that the panel needs besides its visible cards.</summary>
    public Vector2 margins;

    /// <summary>The panel's smallest size.</summary>
    public Vector2 leastSize;

    public void FitTo(int count)
    {
        var rows = Math.Max((count + mostColumns - 1) / mostColumns, 1);
        grid.columns = Math.Max((count + rows - 1) / rows, 1);

        var seen = new Vector2(grid.columns, Math.Min(rows, mostWholeRows + CutRow));
        panel.size = count == 0 ? leastSize : Vector2.Clamp(seen * (card.size + new Vector2(grid.spacing)) + margins, leastSize, Largest);
        scroller.Place = Vector2.UnitY;
    }
}
