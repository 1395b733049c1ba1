namespace Runtime;

/// <summary>Reports touches that begin on it, even after they leave it. For holding, aiming and dragging things.</summary>
public class TapArea : TapHandler
{
    public event Action<Touch>? onDown, onDrag;

    /// <summary>Raised once after every <see cref="onDown"/>. If the touch was interrupted instead of lifted, its <c>WentUp</c> is false.</summary>
    public event Action<Touch>? onUp;

    // If `onDrag` is used, keeps touches that move across a list's direction, so that a card can be pulled sideways out of an upright one.
    internal override bool KeepsDrag(bool fitsArea) => !fitsArea && onDrag != null;

    internal override void Dragged(Touch touch) => World.Guard(this, onDrag, touch);

    private protected override void Pressed(Touch touch) => World.Guard(this, onDown, touch);

    private protected override void Released(Touch touch) => World.Guard(this, onUp, touch);
}
