namespace Lampway;

/// <summary>Lets the player choose a hero, a skin, a rune, or several runes, which they must then confirm in an overview.</summary>
public class SelectItemPopupScene : AnswerPopup<List<BaseItem>>
{
    public ListItemViewUI itemsUI = null!;
    public CardPanel cardPanel = null!;
    public Text descriptionLb = null!;
    public Node choiceGo = null!, emptyGo = null!;

    /// <summary>Opens an overview of the chosen runes' total bonuses. The button's text says how many are chosen.</summary>
    public Button together = null!;
    public Text togetherLb = null!;

    List<BaseItem> _picks = [];
    int _count;

    public override object? Sample => new SelectItemData([.. RewardUtils.GetRunes(star: 4, level: 10)], null, TypeSelectItem.Rune, Count: 3);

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
        choiceGo.Active = count > 0;
        emptyGo.Active = count == 0;
        descriptionLb.key = choice.TypeSelectItem == TypeSelectItem.Skin ? LocalizeKey.select_skin_desc
            : choice.Count > 1 ? LocalizeKey.RuneSelectSeveral : LocalizeKey.select_item_desc;
        _count = choice.Count;
        Keep([]);
        itemsUI.SetData(choice.DataSelect, HandleOnClick);
        cardPanel.FitTo(count);
    }

    public void OnClickTogether() =>
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SelectedRuneScene, new SelectItemData([.. _picks], GoOn, TypeSelectItem.Rune, _count));

    void HandleOnClick(object item)
    {
        if (_count == 1)
        {
            Answer([(BaseItem)item]);
            return;
        }

        if (_picks.Count < _count)
            Keep([.. _picks, ((BaseItem)item).Clone()]);   // a copy, because each choice becomes a separate rune
        if (_picks.Count == _count)
            OnClickTogether();
    }

    /// <summary>Called when the overview of the chosen runes closes. If the player has claimed them there, this popup closes, too.</summary>
    /// <param name="picks">The runes that are still chosen. If the player hasn't claimed a complete choice, its last rune is missing.</param>
    void GoOn(List<BaseItem> picks)
    {
        Keep(picks);
        if (picks.Count == _count)
            Answer(picks);
    }

    void Keep(List<BaseItem> picks)
    {
        _picks = picks;
        together.Node.Active = _count > 1;
        together.interactable = picks.Count > 0;
        togetherLb.text = LocalizeUtils.GetFormattedText(LocalizeKey.RuneSelectTogether, picks.Count, _count);
    }
}
