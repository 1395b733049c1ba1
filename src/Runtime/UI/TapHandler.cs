namespace Runtime;

/// <summary>A widget that handles taps on images on its object and below it.</summary>
public abstract class TapHandler : Component
{
    private protected TapHandler() { }

    /// <summary>True from the press of a touch on it until that ends.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>True if the pointer is over it, and no other widget is being pressed.</summary>
    public bool IsPointedAt { get; private set; }

    /// <summary>True if it keeps a moving touch that the scroll area round it would otherwise take.</summary>
    /// <param name="fitsArea">True if the touch moves in the direction in which that area scrolls.</param>
    internal virtual bool KeepsDrag(bool fitsArea) => false;

    public override void Deactivated() => LetGo();

    public override void Suspended(bool suspended)
    {
        if (suspended)
            LetGo();
    }

    internal void PointAt(bool isPointedAt)
    {
        if (IsPointedAt == isPointedAt)
            return;

        IsPointedAt = isPointedAt;
        ShowState();
    }

    internal void Hold(Touch touch)
    {
        IsHeld = true;
        ShowState();
        Pressed(touch);
    }

    /// <summary>Ends a touch that was pressed here. If it went up over the widget, that is a click.</summary>
    internal void Release(Touch touch)
    {
        if (!IsHeld)
            return;

        IsHeld = false;
        ShowState();
        Released(touch);
    }

    /// <summary>Ends a touch that was pressed here, without a click.</summary>
    internal void LetGo()
    {
        PointAt(false);
        Release(World.Input.Primary with { WentUp = false });
    }

    internal virtual void Dragged(Touch touch) { }

    private protected virtual void Pressed(Touch touch) { }

    private protected virtual void Released(Touch touch) { }

    private protected virtual void ShowState() { }
}
