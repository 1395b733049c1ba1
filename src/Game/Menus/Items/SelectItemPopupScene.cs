namespace Lampway;

/// <summary>The player picks one rune, hero or outfit; closing it in any other way picks nothing.</summary>
public class SelectItemPopupScene : AnswerPopup<List<BaseItem>>
{
    public ListItemViewUI itemsUI = null!;
    public CardPanel cardPanel = null!;
    public Text descriptionLb = null!;
    public Node choiceGo = null!, emptyGo = null!;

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
        cardPanel.FitTo(count);
    }

    void HandleOnClick(object item) => Answer([(BaseItem)item]);
}
