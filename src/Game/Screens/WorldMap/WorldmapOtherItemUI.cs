namespace Lampway;

/// <summary>A panel with the buttons that are used least. Any click closes it, and so does the mouse wheel, which moves the map.</summary>
public class WorldmapOtherItemUI : Component
{
    [Authored] public Node otherGo = null!, btnDownGo = null!;

    /// <summary>Made invisible as soon as the player clicks. Its buttons stay active until that click is finished.</summary>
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
