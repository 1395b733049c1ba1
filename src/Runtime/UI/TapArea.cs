namespace Runtime;

/// <summary>Tells of a touch that began on it, wherever that goes: for holding, aiming and dragging things.</summary>
public class TapArea : TapHandler
{
    public event Action<Touch>? onDown, onDrag;

    /// <summary>Follows every <see cref="onDown"/>. If the touch was taken away rather than lifted, its <c>WentUp</c> is false.</summary>
    public event Action<Touch>? onUp;

    // So a card can be pulled sideways out of a list that scrolls up and down.
    internal override bool KeepsDrag(bool fitsArea) => !fitsArea && onDrag != null;

    internal override void Dragged(Touch touch) => World.Guard(this, onDrag, touch);

    private protected override void Pressed(Touch touch) => World.Guard(this, onDown, touch);

    private protected override void Released(Touch touch) => World.Guard(this, onUp, touch);
}
