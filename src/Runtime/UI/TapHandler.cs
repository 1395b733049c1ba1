namespace Runtime;

/// <summary>A widget that takes the taps on the images at and below its object.</summary>
public abstract class TapHandler : Component
{
    private protected TapHandler() { }

    /// <summary>A touch went down on it and hasn't ended yet.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>The pointer is over it, and no other widget holds the touch.</summary>
    public bool IsPointedAt { get; private set; }

    /// <summary>Whether it keeps a moving touch from the scroll area that would take it.</summary>
    /// <param name="fitsArea">The touch moves the way that area scrolls.</param>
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

    /// <summary>Ends its touch, if it holds one: a click if that went up over it.</summary>
    internal void Release(Touch touch)
    {
        if (!IsHeld)
            return;

        IsHeld = false;
        ShowState();
        Released(touch);
    }

    /// <summary>Ends its touch without a click.</summary>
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
