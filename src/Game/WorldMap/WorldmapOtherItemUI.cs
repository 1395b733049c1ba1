namespace Lampway;

/// <summary>
/// Folds out the doors that are used less often. Any press folds them away again, and so does the wheel, which moves the map.
/// While there is only one, that stands here itself.
/// </summary>
public class WorldmapOtherItemUI : Component
{
    [Authored] public Node otherGo = null!, btnDownGo = null!;

    /// <summary>Fades the panel while a press on one of its doors is still to be finished.</summary>
    public Group panel = null!;

    /// <summary>Where they stand when they are folded out.</summary>
    public Node places = null!;

    readonly List<Door> _doors = [];
    Door? _only;
    Vector2 _otherOffset;
    bool _isFolding;

    public bool isShow { get; private set; }

    public override void Created() => places.GetAll(_doors, inactive: true);

    public void SetActive(bool isShown) => Node.Active = isShown;

    /// <summary>Other doors are shown than before.</summary>
    public void Refresh()
    {
        var shown = _doors.FindAll(door => door.Node.Active);
        SetActive(shown.Count > 0);
        StandAlone(shown.Count == 1 ? shown[0] : null);
    }

    public void OnClickShowOther() => Show();

    public void Show()
    {
        (isShow, _isFolding, panel.alpha) = (true, false, 1);
        (otherGo.Active, btnDownGo.Active) = (true, false);
    }

    public void Hide()
    {
        isShow = _isFolding = false;
        (otherGo.Active, btnDownGo.Active) = (false, _only == null);
    }

    public override void Deactivated() => Hide();

    public override void Step()
    {
        if (!isShow)
            return;

        var touch = World.Input.Primary;
        if (touch.WentDown)
        {
            (_isFolding, panel.alpha) = (true, 0);
            btnDownGo.Active = true;
        }
        else if (World.Input is not { Wheel: 0, WheelAside: 0 } || (_isFolding && !touch.IsDown && !touch.WentUp))
        {
            Hide();
        }
    }

    void StandAlone(Door? only)
    {
        if (only == _only)
            return;

        SwapOffset();
        _only = only;
        _doors.ForEach(door => door.Node.MoveTo(door == only ? Node : places));   // all of them, which keeps their order
        SwapOffset();
        Hide();
    }

    /// <summary>The only door has one in each of its places.</summary>
    void SwapOffset()
    {
        if (_only?.Node.Get<Box>() is { } box)
            (box.offset, _otherOffset) = (_otherOffset, box.offset);
    }
}
