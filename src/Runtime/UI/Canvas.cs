namespace Runtime;

/// <summary>A surface for widgets, which are measured in screen units.</summary>
public class Canvas : Component, ISurrounds, IArranges
{
    Vector2 _viewSize;
    bool _fillsView;

    // The object's place before the canvas filled a view. It returns there when the canvas no longer does, for example once `inWorld` is set.
    Vector3 _ownPlace;

    /// <summary>The camera whose view the canvas fills. Null if the canvas lies over everything, is in the world, or is on another canvas.</summary>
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

    /// <summary>If true, the canvas stays at its object's place, and is sorted there like a sprite.</summary>
    public bool inWorld
    {
        get;
        set
        {
            field = value;
            Box.Refit(Node, wholeTree: true);
        }
    }

    /// <summary>If true, animations, particles and trails on this canvas use real time.</summary>
    public bool realTime { get; set; }

    /// <summary>The rectangle for the widgets on the canvas, in screen units from its middle; null if the canvas doesn't fill a view.</summary>
    internal Rect? View => inWorld || IsNested ? null : new Rect(-World.Screen.Size / 2, World.Screen.Size / 2);

    bool IsNested => Node.Parent?.GetAbove<Canvas>() != null;

    // Lays the canvas out before it is activated, so that the widgets on it have their sizes and places when they are created.
    public override void Created() => Box.Refit(Node);

    public override void Activated() => Box.Refit(Node);

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);

    /// <summary>The length of the current tick for an animation, in seconds: real ones on a <c>realTime</c> canvas, otherwise scaled ones.</summary>
    internal static float DeltaFor(Node node) => RunsOnRealTime(node) ? node.World.Clock.RealDelta : node.World.Clock.Delta;

    internal static bool RunsOnRealTime(Node? node) => node?.GetAbove<Canvas>() is { } canvas && (canvas.realTime || RunsOnRealTime(canvas.Node.Parent));

    /// <summary>Moves and scales the canvas to fit its camera, the screen or the world, and returns its <see cref="View"/>.</summary>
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
