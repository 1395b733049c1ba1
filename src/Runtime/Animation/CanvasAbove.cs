namespace Runtime;

/// <summary>
/// The length of a tick and of a unit for an animated object: both can be different on a canvas. Remembers whether the object is on one, because
/// searching in every tick would take long.
/// </summary>
struct CanvasAbove
{
    Node? _parent, _root;
    bool _isThere;

    public float DeltaFor(Node node) => node.World.Clock is var clock && clock.Delta != clock.RealDelta && IsThere(node) ? Canvas.DeltaFor(node) : clock.Delta;

    /// <summary>The length of a screen unit for the object's children: 1 on a canvas, elsewhere in world units.</summary>
    public float UnitFor(Node node) => IsThere(node) ? 1 : 1 / Screen.UnitsPerWorldUnit;

    bool IsThere(Node node)
    {
        var root = node;
        while (root.Parent != null)
            root = root.Parent;
        if (root != _root || node.Parent != _parent)
        {
            _root = root;
            _parent = node.Parent;
            _isThere = node.GetAbove<Canvas>() != null;
        }
        return _isThere;
    }
}
