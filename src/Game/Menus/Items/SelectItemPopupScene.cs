namespace Lampway;

/// <summary>The player picks one rune, hero or outfit; closing it in any other way picks nothing.</summary>
public class SelectItemPopupScene : AnswerPopup<List<BaseItem>>
{
    const int MostColumns = 5, MostWholeRows = 2;
    const float CutRow = .55f;   // of the next row: enough to show that there is more

    public ListItemViewUI itemsUI = null!;
    public Text descriptionLb = null!;
    public ScrollArea scroller = null!;
    public Stack grid = null!;
    public Box panel = null!;
    public Node choiceGo = null!, emptyGo = null!;

    /// <summary>The panel closes round its cards with this much to spare, but is never smaller than the least size.</summary>
    public Vector2 margins, leastSize;

    public override object? Sample => new SelectItemData([.. RewardUtils.GetRunes(star: 4, level: 10)], null, TypeSelectItem.Rune);

    public override void OnSet(object? data)
    {
        var choice = data as SelectItemData;
        Ask(choice?.OnSelected, unanswered: []);
        if (choice != null)
            LoadData(choice);
    }

    void LoadData(SelectItemData choice)
    {
        var count = choice.DataSelect.Count;
        (choiceGo.Active, emptyGo.Active) = (count > 0, count == 0);
        descriptionLb.key = choice.TypeSelectItem == TypeSelectItem.Skin ? LocalizeKey.select_skin_desc : LocalizeKey.select_item_desc;
        itemsUI.SetData(choice.DataSelect, HandleOnClick);
        FitPanelTo(Math.Max(count, 1));
        scroller.Place = Vector2.UnitY;
    }

    void HandleOnClick(object item) => Answer([(BaseItem)item]);

    /// <summary>Rows are filled evenly: six cards lie three and three.</summary>
    void FitPanelTo(int cards)
    {
        var rows = (cards + MostColumns - 1) / MostColumns;
        grid.columns = (cards + rows - 1) / rows;

        var seen = new Vector2(grid.columns, Math.Min(rows, MostWholeRows + CutRow));
        var cell = itemsUI.rowTemplate.Node.Get<Box>()!.size + new Vector2(grid.spacing);
        panel.size = emptyGo.Active ? leastSize : Vector2.Max(leastSize, seen * cell + margins);
    }
}
