namespace Runtime;

/// <summary>The rectangle of a widget, attached to that of the widget round it. A change immediately affects the boxes inside.</summary>
public class Box : Component
{
    // The point of the outer box from which `offset` is measured, relative to the parent of this object.
    Vector2 _anchor;
    Rect? _area;

    /// <summary>The point of the outer box to which this one's bottom left is tied: 0,0 is the outer box's bottom left, 1,1 its top right.</summary>
    public Vector2 anchorMin { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>The point of the outer box to which the top right of this one is tied. If it differs from anchorMin, this box stretches.</summary>
    public Vector2 anchorMax { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>The point of this box that is at its object's position: 0,0 is the bottom left, 1,1 the top right.</summary>
    public Vector2 pivot { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>How much larger the box is than the space between its two anchors. If they are the same point, this is the box's size.</summary>
    public Vector2 size { get; set => Change(ref field, value); }

    /// <summary>The way from the anchor to the pivot. Setting <see cref="Node.Position"/> changes it, too.</summary>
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

    /// <summary>The rectangle that the box covers now, relative to its own object.</summary>
    public Rect Area
    {
        get
        {
            if (_area == null)
                Refit(Node);
            return _area.GetValueOrDefault();
        }
    }

    /// <summary>The rectangle that the box covers now, in the world or, on a canvas over everything, in screen units from the bottom left.</summary>
    public Rect WorldArea => Area.Through(Node.ToWorld);

    public override void Created() => Refit(Node);

    public override void Destroyed()
    {
        if (Node.Exists())
            Refit(Node);
    }

    /// <summary>Arranges the stacks, scroll areas and canvases on this object and below it now, without waiting for the end of the tick.</summary>
    public void LayOut() => World.Layout.Now(Node);

    /// <summary>The rectangle of an object, relative to itself: its box or its canvas's view or, if neither was given a size, its picture.</summary>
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

    /// <summary>Fits the box of an object into the one round it, and then those below it, but not below a box that hasn't changed.</summary>
    /// <param name="wholeTree">If true, goes on below boxes that haven't changed, too.</param>
    internal static void Refit(Node node, bool wholeTree = false) => Fit(node, null, wholeTree);

    /// <summary>True if the box changes its size with the outer one, along x (0) or y (1).</summary>
    internal bool Stretches(int axis) => anchorMin[axis] != anchorMax[axis];

    /// <summary>Gives the box this width (axis 0) or height (1), whatever its anchors.</summary>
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

    /// <summary>Does the work of <see cref="Refit"/>.</summary>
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
    /// <param name="view">The view of a canvas on the same object, which the box then covers; null if there is none.</param>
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
