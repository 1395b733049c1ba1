namespace Runtime;

/// <summary>A widget that handles taps. Those that an image takes go to the nearest active handler on its object or above it.</summary>
public abstract class TapHandler : Component
{
    private protected TapHandler() { }

    /// <summary>True from a press on the widget until that ends, even while the pointer is off it.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>True if the pointer is over the widget, and neither was pressed down elsewhere nor is scrolling.</summary>
    public bool IsPointedAt { get; private set; }

    /// <summary>True if the widget keeps a moving touch that the scroll area round it would otherwise take.</summary>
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

    /// <summary>Ends a press on this widget. If it can be clicked, and the touch was lifted over it, that is a click.</summary>
    internal void Release(Touch touch)
    {
        if (!IsHeld)
            return;

        IsHeld = false;
        ShowState();
        Released(touch);
    }

    /// <summary>Ends pointing at this widget and pressing it, without a click.</summary>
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
