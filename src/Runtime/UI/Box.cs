namespace Runtime;

/// <summary>The rectangle of a widget, tied to that of the widget around it. A change reaches the boxes below at once.</summary>
public class Box : Component
{
    // The point of the box around it that the offset is counted from, in the units of its parent.
    Vector2 _anchor;
    Rect? _area;

    /// <summary>Shares of the box around it, from its bottom left. Where the two differ, the box stretches.</summary>
    public Vector2 anchorMin { get; set => Change(ref field, value); } = new(.5f);
    public Vector2 anchorMax { get; set => Change(ref field, value); } = new(.5f);
    public Vector2 pivot { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>Added to the space between the anchors.</summary>
    public Vector2 size { get; set => Change(ref field, value); }

    /// <summary>From the anchor to the pivot: another view of <see cref="Node.Position"/>.</summary>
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

    /// <summary>What it covers now, counted from its own object.</summary>
    public Rect Area
    {
        get
        {
            if (_area == null)
                Refit(Node);
            return _area.GetValueOrDefault();
        }
    }

    /// <summary>The same in the world; on a canvas that fills the screen, in screen units.</summary>
    public Rect WorldArea => Area.Through(Node.ToWorld);

    public override void Created() => Refit(Node);

    public override void Destroyed()
    {
        if (Node.Exists())
            Refit(Node);
    }

    /// <summary>Does now what the end of the tick would: stacks, scroll areas and canvases put their widgets in place.</summary>
    public void LayOut() => World.Layout.Now(Node);

    /// <summary>What an object covers, counted from itself: its box or its canvas's view; if that is a mere point, its picture.</summary>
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

    /// <summary>Ties an object to the box around it anew, and those below it as far as that changes anything.</summary>
    internal static void Refit(Node node, bool wholeTree = false) => Fit(node, null, wholeTree);

    /// <summary>Whether it follows the size of the box around it, along x (0) or y (1).</summary>
    internal bool Stretches(int axis) => anchorMin[axis] != anchorMax[axis];

    /// <summary>Gives it that width (0) or height (1), whatever its anchors.</summary>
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

    /// <param name="around">Null until a box needs it: most objects that pass here are no widgets.</param>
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

    /// <summary>Follows its anchor, keeping its offset, and tells whether its area changed.</summary>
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
