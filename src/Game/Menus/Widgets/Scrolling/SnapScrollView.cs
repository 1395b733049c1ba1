namespace Lampway;

/// <summary>Turns the pages of a pager by two buttons. On the first and the last page, the button that leads nowhere is disabled.</summary>
[Kept]
public class SnapScrollView : BaseScrollView
{
    const float TurnSeconds = .2f;

    public Button? nextOffsetButton, preOffsetButton;

    Pager Pages => (Pager)scrollList;

    /// <summary>Updates the buttons in every tick, because pages may be added, removed or swiped.</summary>
    public override void Step()
    {
        nextOffsetButton?.interactable = Pages.Page < Pages.PageCount - 1;
        preOffsetButton?.interactable = Pages.Page > 0;
    }

    public override void Scroll(int index, float duration)
    {
        if (index < Pages.PageCount)
            Pages.TurnTo(index, duration);
    }

    public override int GetIndexCurrent() => Pages.Page;

    /// <summary>Turns forward by this number of pages, or back if it is negative.</summary>
    public void ShowItemOffset(int offset) => ShowItemOffset(offset, TurnSeconds);

    public void ShowItemOffset(int offset, float duration) => Pages.TurnTo(Pages.Page + offset, duration);
}
