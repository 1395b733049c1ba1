namespace Runtime;

/// <summary>Remembers whether an object is on a canvas, because finding out takes longer than updating a whole figure.</summary>
struct CanvasAbove
{
    Node? _parent, _root;
    bool _isThere;

    public float DeltaFor(Node node) => node.World.Clock is var clock && clock.Delta != clock.RealDelta && IsThere(node) ? Canvas.DeltaFor(node) : clock.Delta;

    /// <summary>The size of a screen unit, as the object's children measure it.</summary>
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
