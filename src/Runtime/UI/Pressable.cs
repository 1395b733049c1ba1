namespace Runtime;

/// <summary>A widget that is clicked, and shows whether it is pointed at, pressed or out of use.</summary>
public abstract class Pressable : TapHandler
{
    const float PressDepth = 3;

    /// <summary>Multiplies the drawn colour of <see cref="target"/>.</summary>
    public Color pressedColor = Color.Hex(0xD2CCDC), disabledColor = Color.Hex(0x8A84A0);

    /// <summary>Shown in place of the picture of <see cref="target"/>; the second also in place of <see cref="disabledColor"/>.</summary>
    public Picture? hoverPicture, disabledPicture;

    /// <summary>Sits a little lower while pressed.</summary>
    public Node? face;

    /// <summary>Heard unless what the click does has a sound of its own.</summary>
    public SoundClip? sound;

    Visual? _tinted;
    Node? _lowered;

    private protected Pressable() { }

    /// <summary>Without it, taps end here and do nothing.</summary>
    public bool interactable
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>What shows its states; null is the visual on its own object.</summary>
    public Visual? target
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public override void Activated() => ShowState();

    public override void Deactivated()
    {
        base.Deactivated();
        ShowState();
    }

    /// <summary>Does what a tap does, <see cref="interactable"/> or not.</summary>
    public void Click()
    {
        var heard = World.Sound;
        var before = heard.Replies;
        Clicked();
        if (heard.Replies == before)
            heard.Play(sound);
    }

    private protected abstract void Clicked();

    private protected override void Released(Touch touch)
    {
        if (touch.WentUp && IsPointedAt && interactable && IsActive)
            Click();
    }

    private protected override void ShowState()
    {
        var isPressed = IsHeld && IsPointedAt && interactable;
        Lower(isPressed ? face : null);

        Dress(_tinted, Color.White, null);
        _tinted = IsAwake ? target ?? Node.Get<Visual>() : null;
        if (!interactable)
            Dress(_tinted, disabledPicture != null && _tinted is Image ? Color.White : disabledColor, disabledPicture);
        else if (isPressed)
            Dress(_tinted, pressedColor, null);
        else if (IsPointedAt)
            Dress(_tinted, Color.White, hoverPicture);
    }

    void Lower(Node? node)
    {
        if (_lowered == node)
            return;

        _lowered?.Position += Vector3.UnitY * PressDepth;
        _lowered = node;
        _lowered?.Position -= Vector3.UnitY * PressDepth;
    }

    static void Dress(Visual? visual, Color tint, Picture? standIn)
    {
        visual?.Tint = tint;
        (visual as Image)?.StandIn = standIn;
    }
}
