namespace Runtime;

/// <summary>A widget that can be clicked. Can show whether the pointer is over it, and whether it is pressed or disabled.</summary>
public abstract class Pressable : TapHandler
{
    const float PressDepth = 3;

    /// <summary>The tint of <see cref="target"/> while the widget is pressed.</summary>
    public Color pressedColor = Color.Hex(0xD2CCDC);

    /// <summary>The tint of <see cref="target"/> while the widget is disabled, unless it shows a <see cref="disabledPicture"/>.</summary>
    public Color disabledColor = Color.Hex(0x8A84A0);

    /// <summary>The picture of <see cref="target"/> while the pointer is over the widget but isn't pressing it; null for no change.</summary>
    public Picture? hoverPicture;

    /// <summary>The picture of <see cref="target"/> while the widget is disabled; null if it only gets the <see cref="disabledColor"/>.</summary>
    public Picture? disabledPicture;

    /// <summary>An object that is slightly lower while the widget is pressed.</summary>
    public Node? face;

    /// <summary>The sound of a click. Not played if what the click does already starts an interface, alert or alarm sound.</summary>
    public SoundClip? sound;

    Visual? _tinted;
    Node? _lowered;

    private protected Pressable() { }

    /// <summary>If false, the widget is disabled: it still takes taps, but does nothing.</summary>
    public bool interactable
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>The visual that shows whether the widget is pointed at, pressed or disabled. Null for the one on its own object.</summary>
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

    /// <summary>Does what a click does, even if the widget is disabled.</summary>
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
