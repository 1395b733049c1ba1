namespace Lampway;

/// <summary>Closes a popup's panel round its cards. Rows are filled evenly, so six cards in at most five columns lie three and three; too many scroll.</summary>
public class CardPanel : Component
{
    const float CutRow = .55f;   // of the next row: enough to show that there is more

    static readonly Vector2 Largest = new(1200, 620);

    public int mostColumns = 5, mostWholeRows = 2;
    public Box panel = null!;
    public Stack grid = null!;
    public ScrollArea scroller = null!;

    /// <summary>The template of the cards.</summary>
    public Box card = null!;

    /// <summary>It has this much to spare round the cards, but is never smaller than the least size.</summary>
    public Vector2 margins, leastSize;

    public void FitTo(int count)
    {
        var rows = Math.Max((count + mostColumns - 1) / mostColumns, 1);
        grid.columns = Math.Max((count + rows - 1) / rows, 1);

        var seen = new Vector2(grid.columns, Math.Min(rows, mostWholeRows + CutRow));
        panel.size = count == 0 ? leastSize : Vector2.Clamp(seen * (card.size + new Vector2(grid.spacing)) + margins, leastSize, Largest);
        scroller.Place = Vector2.UnitY;
    }
}
