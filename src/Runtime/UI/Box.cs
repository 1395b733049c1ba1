namespace Runtime;

/// <summary>The rectangle of a widget, attached to that of the widget round it. A change immediately affects the boxes below.</summary>
public class Box : Component
{
    // The point of the outer box from which <see cref="offset"/> is measured, in the units of its parent.
    Vector2 _anchor;
    Rect? _area;

    /// <summary>Points of the outer box, as shares from its bottom left. Where the two differ, this box stretches with it.</summary>
    public Vector2 anchorMin { get; set => Change(ref field, value); } = new(.5f);
    public Vector2 anchorMax { get; set => Change(ref field, value); } = new(.5f);
    public Vector2 pivot { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>The size beyond the space between the two anchors.</summary>
    public Vector2 size { get; set => Change(ref field, value); }

    /// <summary>The way from the anchor to the pivot. Changes together with <see cref="Node.Position"/>.</summary>
    public Vector2 offset
    {
        get => Node.Position.AsVector2() - _anchor;
        set
        {
            if (_area == null)
                Refit(Node);
            Node.Position = new Vector3(_anchor + value, Node.Position.Z);
        }
    }

    /// <summary>The rectangle that it covers now, relative to its own object.</summary>
    public Rect Area
    {
        get
        {
            if (_area == null)
                Refit(Node);
            return _area.GetValueOrDefault();
        }
    }

    /// <summary>The same rectangle in the world or, on a canvas that fills the screen, in screen units.</summary>
    public Rect WorldArea => Area.Through(Node.ToWorld);

    public override void Created() => Refit(Node);

    public override void Destroyed()
    {
        if (Node.Exists())
            Refit(Node);
    }

    /// <summary>Arranges all stacks, scroll areas and canvases on this object and below it now, instead of at the end of the tick.</summary>
    public void LayOut() => World.Layout.Now(Node);

    /// <summary>The rectangle that an object covers, relative to itself: its box or its canvas's view or, if that has no size, its picture.</summary>
    internal static Rect AreaOf(Node node)
    {
        var box = node.Get<Box>();
        var area = box?.Area ?? node.Get<Canvas>()?.View ?? default;
        var isPoint = area.Size == Vector2.Zero && (box == null || box.anchorMin == box.anchorMax);
        if (!isPoint || node.Get<Image>()?.picture is not { } picture)
            return area;

        var corner = -(box?.pivot ?? new Vector2(.5f)) * picture.Size;
        return new Rect(corner, corner + picture.Size);
    }

    /// <summary>Updates the box of an object after a change round it, and the boxes below it if that changes them.</summary>
    internal static void Refit(Node node, bool wholeTree = false) => Fit(node, null, wholeTree);

    /// <summary>True if it changes its size with the outer box, along x (0) or y (1).</summary>
    internal bool Stretches(int axis) => anchorMin[axis] != anchorMax[axis];

    /// <summary>Gives it this width (0) or height (1), whatever its anchors.</summary>
    internal void Resize(int axis, float length)
    {
        const float Unnoticed = .01f;
        var missing = length - Area.Size[axis];
        if (Math.Abs(missing) > Unnoticed)
            size = size.WithElement(axis, Stretches(axis) ? size[axis] + missing : length);
    }

    void Change(ref Vector2 member, Vector2 value)
    {
        if (member == value)
            return;

        member = value;
        Refit(Node);
    }

    /// <param name="around">The outer box. Null until it is needed, because most objects have no box.</param>
    static void Fit(Node node, Rect? around, bool wholeTree)
    {
        Box? box = null;
        Rect? view = null;
        foreach (var component in node.ComponentSpan)
        {
            if (component is Box found)
                box = found;
            else if (component is Canvas canvas)
                view = canvas.Settle();
        }

        if (box != null && !box.TieTo(around ?? Around(node), view) && !wholeTree)
            return;

        foreach (var child in node.ChildSpan)
            Fit(child, box?._area ?? view ?? around, wholeTree);
    }

    static Rect Around(Node node)
    {
        for (var above = node.Parent; above != null; above = above.Parent)
        {
            if ((above.Get<Box>()?.Area ?? above.Get<Canvas>()?.View) is { } area)
                return area;
        }
        return default;
    }

    /// <summary>Moves the object with its anchor, without changing its offset. True if its rectangle has changed.</summary>
    bool TieTo(Rect around, Rect? view)
    {
        var anchor = around.Min + around.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        if (anchor != _anchor)
        {
            Node.Position = new Vector3(offset + anchor, Node.Position.Z);
            _anchor = anchor;
        }

        var before = _area;
        var extent = around.Size * (anchorMax - anchorMin) + size;
        _area = view ?? new Rect(-pivot * extent, (Vector2.One - pivot) * extent);
        return _area != before;
    }
}
