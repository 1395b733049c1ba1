namespace Lampway;

/// <summary>A button on the world map that opens a panel with more buttons. Any click closes the panel, and so does the mouse wheel.</summary>
public class WorldmapOtherItemUI : Component
{
    [Authored] public Node otherGo = null!, btnDownGo = null!;

    /// <summary>The panel. Invisible as soon as the mouse button is pressed, but its own buttons stay active until the release.</summary>
    public Group panel = null!;

    bool _isFolding;

    public bool isShow { get; private set; }

    public void SetActive(bool isShown) => Node.Active = isShown;

    public void OnClickShowOther() => Show();

    public void Show()
    {
        isShow = true;
        _isFolding = false;
        panel.alpha = 1;
        otherGo.Active = true;
        btnDownGo.Active = false;
    }

    public void Hide()
    {
        isShow = _isFolding = false;
        otherGo.Active = false;
        btnDownGo.Active = true;
    }

    public override void Deactivated() => Hide();

    public override void Step()
    {
        if (!isShow)
            return;

        var touch = World.Input.Primary;
        if (touch.WentDown)
        {
            _isFolding = true;
            panel.alpha = 0;
            btnDownGo.Active = true;
        }
        else if (World.Input is not { Wheel: 0, WheelAside: 0 } || (_isFolding && !touch.IsDown && !touch.WentUp))
        {
            Hide();
        }
    }
}
