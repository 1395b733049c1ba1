namespace Lampway;

/// <summary>The testers' button that reduces the rune bag to runes with a number of stars, or of one kind. Hidden in other builds.</summary>
public class RuneFilterUI : Component
{
    /// <summary>How much narrower the button for selling is beside this one.</summary>
    const float Room = 54;

    /// <summary>`open`: shows or hides the choices; `clear`: takes its place while the bag is reduced.</summary>
    public Node open = null!, clear = null!, choices = null!;

    public Box sellGo = null!;

    public override void Created()
    {
        sellGo.size -= new Vector2(Room, 0);
        sellGo.Node.GetBelow<Text>()!.wraps = true;   // in some languages it no longer fits on one line
    }

    public void OnClickOpen() => choices.Active = !choices.Active;

    public void OnClickStar(int star) => Show(filter => filter.SetSortByStar(star));

    public void OnClickKind(RuneType kind) => Show(filter => filter.SetSortByRuneType(kind));

    public void OnClickClear() => Show(filter => filter.Clear(), isAll: true);

    void Show(Action<RuneSortTypeData> change, bool isAll = false)
    {
        Node.GetAbove<RuneListItem>()!.Filter(change);
        choices.Active = false;
        open.Active = isAll;
        clear.Active = !isAll;
    }
}
