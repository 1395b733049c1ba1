namespace Lampway;

/// <summary>A card to choose an item with a click. A rune has a separate button that shows its description.</summary>
public class RuneSelectItemUI : ItemCardUI
{
    public Node about = null!;

    RuneItem? _rune;

    public override void SetData(BaseItem item, Action<object>? onClick, bool isShowQuantity, bool canShowInfo = false, string key = "")
    {
        base.SetData(item, onClick, isShowQuantity, canShowInfo, key);
        _rune = item as RuneItem;
        about.Active = _rune != null;
    }

    public void OnClickRuneDescription()
    {
        if (_rune != null)
            PopUpUtils.ShowNotifyRequirePopup(LocalizeUtils.GetRuneName(_rune.Id), RuneUtils.GetDescription(_rune));
    }
}
