namespace Runtime;

/// <summary>A surface for widgets, which are measured in screen units.</summary>
public class Canvas : Component, ISurrounds, IArranges
{
    Vector2 _viewSize;
    bool _fillsView;

    // The object's own place, from before the canvas filled a view. A canvas added by code does that until it is told to be in the world.
    Vector3 _ownPlace;

    /// <summary>The camera whose view it fills. Without one, it lies over everything.</summary>
    public Camera? camera
    {
        get => field.Exists() ? field : null;
        set
        {
            field = value;
            if (_fillsView)
                FollowCamera();
        }
    }

    public string? sortingLayer { get; set; }
    public int? order { get; set; }
    public bool takesTaps { get; set; } = true;

    /// <summary>If true, it stays at its object's place, and is sorted there like a sprite.</summary>
    public bool inWorld
    {
        get;
        set
        {
            field = value;
            Box.Refit(Node, wholeTree: true);
        }
    }

    /// <summary>If true, figures and particles on it and below it use real time.</summary>
    public bool realTime { get; set; }

    /// <summary>The rectangle for the widgets on it, if it fills a view.</summary>
    internal Rect? View => inWorld || IsNested ? null : new Rect(-World.Screen.Size / 2, World.Screen.Size / 2);

    bool IsNested => Node.Parent?.GetAbove<Canvas>() != null;

    // Done here already, so that the widgets on it have their sizes and places when they are created.
    public override void Created() => Box.Refit(Node);

    public override void Activated() => Box.Refit(Node);

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);

    /// <summary>The length of the current tick for a figure or for particles on this object.</summary>
    internal static float DeltaFor(Node node) => RunsOnRealTime(node) ? node.World.Clock.RealDelta : node.World.Clock.Delta;

    internal static bool RunsOnRealTime(Node? node) => node?.GetAbove<Canvas>() is { } canvas && (canvas.realTime || RunsOnRealTime(canvas.Node.Parent));

    /// <summary>Takes the place and scale that this kind of canvas needs, and returns its <see cref="View"/>.</summary>
    internal Rect? Settle()
    {
        var view = View;
        var filledView = _fillsView;
        _fillsView = view != null && IsCreated;
        if (_fillsView)
        {
            _ownPlace = filledView ? _ownPlace : Node.Position;
            World.Layout.Add(this);
            FollowCamera();
        }
        else
        {
            Node.InnerScale = inWorld && !IsNested ? 1 / Screen.UnitsPerWorldUnit : 1;
            if (filledView)
                Node.Position = _ownPlace;
        }
        return view;
    }

    bool IArranges.Arrange()
    {
        if (!_fillsView)
            return false;

        FollowCamera();
        if (_viewSize == World.Screen.Size)
            return false;

        _viewSize = World.Screen.Size;
        Box.Refit(Node);
        return true;
    }

    bool ISurrounds.Surround(ref Surroundings below)
    {
        var isOutermost = below.Canvas == null;
        if (isOutermost)
            below.Z = Node.WorldPosition.Z;
        if (camera != null || isOutermost)
        {
            below.Camera = camera;
            below.IsOverEverything = camera == null && !inWorld;
        }
        below.Canvas = this;
        below.SortingLayer = sortingLayer ?? below.SortingLayer ?? "";
        below.Order = order ?? below.Order;
        below.TakesTaps &= takesTaps;
        return camera?.IsActive ?? true;
    }

    void FollowCamera()
    {
        var middle = camera?.Node.WorldPosition.AsVector2() ?? World.Screen.Size / 2;
        var place = new Vector3(Node.Parent?.ToLocal(middle) ?? middle, Node.Position.Z);
        var scaleAbove = Node.Parent?.WorldScale.Y ?? 1;
        var scale = (camera == null ? 1 : 2 * camera.halfHeight / Screen.Height) / (scaleAbove == 0 ? 1 : scaleAbove);
        if (place != Node.Position || scale != Node.InnerScale)
        {
            Node.Position = place;
            Node.InnerScale = scale;
        }
    }
}
