namespace Lampway;

/// <summary>One day of a check-in, with its gifts. Can only be clicked while it glows. Only the gallery shows it.</summary>
[Kept]
public class CheckInItemUI : BaseButtonUI
{
    public Text dayLb = null!;

    /// <summary>`check`: the tick on a claimed day; `effectGo`: the glow of a day that can be claimed.</summary>
    public Node check = null!, effectGo = null!;
    public ListItemViewUI listItemView = null!;

    Action<CheckInItemUI>? _onClick;

    /// <summary>The number of the day, as the screen counts it.</summary>
    public int DataIndex { get; private set; }

    public void SetData(
        IReadOnlyList<BaseItem> gifts, ItemViewType itemViewType, int dayNumber, string dayStringValue, bool isActiveCheck, bool showEffectGo,
        Action<CheckInItemUI>? onClick)
    {
        listItemView.SyncData(gifts, itemViewType, callback: null);
        SetData(dayNumber, dayStringValue, isActiveCheck, showEffectGo, onClick);
    }

    /// <summary>Changes the day, but keeps its gifts.</summary>
    public void SetData(int dayNumber, string dayStringValue, bool isActiveCheck, bool showEffectGo, Action<CheckInItemUI>? onClick)
    {
        DataIndex = dayNumber;
        dayLb.text = dayStringValue;
        check.Active = isActiveCheck;
        effectGo.Active = btn.interactable = showEffectGo;
        _onClick = onClick;
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        _onClick?.Invoke(this);
    }
}
