namespace Runtime;

/// <summary>How and where an object appears to a player.</summary>
/// <param name="Camera">The camera that shows the object. Null if the object is drawn over everything, or if the world's camera isn't known.</param>
readonly record struct Sight(Node Node, Surroundings Surroundings, Camera? Camera)
{
    const float FadedOut = .01f;

    /// <summary>True if the object is on a canvas that fills the screen, not in the world.</summary>
    public bool IsWidget => Surroundings.IsOverEverything || Surroundings.Camera != null;

    /// <summary>The middle of the object's rectangle, as a position in the world or, if the object is drawn over everything, on the screen.</summary>
    public Vector2 Middle => Vector2.Transform(Box.AreaOf(Node).Centre, Node.ToWorld);

    public Vector2 MiddleOnScreen => ToScreen(Middle);

    /// <summary>True if some of the object's rectangle would show if nothing covered it. Without a camera, only widgets can be out of view.</summary>
    public bool IsSeen
    {
        get
        {
            if (Node.ToWorld.GetDeterminant() == 0 || IsTransparent)
                return false;
            if (!IsWidget && Camera == null)
                return true;

            var part = Box.AreaOf(Node).Through(Node.ToWorld).Within(Surroundings.Cut);
            var seen = new Rect(ToScreen(part.Min), ToScreen(part.Max)).Within(new Rect(Vector2.Zero, Node.World.Screen.Size));
            return Box.AreaOf(Node).IsEmpty ? seen.Size is { X: >= 0, Y: >= 0 } : !seen.IsEmpty;
        }
    }

    bool IsTransparent => Node.ChildSpan.IsEmpty && Node.Get<Visual>() is { color.A: < FadedOut } and not Image { blocksTaps: true };

    /// <summary>
    /// The visible objects that a path like <c>gemrow[2]/buttonUI</c> can mean, in the order of the tree; <c>[0]</c> is the first. Each step is
    /// anywhere below the one before. Objects that are scrolled or moved out of view count, so that the numbers don't change when the player scrolls.
    /// </summary>
    public static List<Sight> Named(World world, string path, Camera? worldCamera = null, bool? widgets = null)
    {
        world.Layout.Step();
        List<Node>? found = null;
        foreach (var step in path.Split('/'))
        {
            var bracket = step.IndexOf('[');
            var name = bracket < 0 ? step : step[..bracket];
            var named = new List<Node>();
            foreach (var node in found?.SelectMany(above => above.Children) ?? world.Roots)
                Gather(node, name, named);
            found = [.. named.Distinct().Where(node => Of(node, null) is { } sight && (widgets == null || sight.IsWidget == widgets))];
            if (bracket >= 0)
                found = int.TryParse(step[(bracket + 1)..].TrimEnd(']'), out var number) && number >= 0 ? [.. found.Skip(number).Take(1)] : [];
        }
        return found!.ConvertAll(node => Of(node, worldCamera ?? WorldCamera(world))!.Value);
    }

    /// <summary>How an object appears; null if it is inactive, faded out by a <see cref="Group"/>, or on a canvas that isn't drawn.</summary>
    public static Sight? Of(Node node, Camera? worldCamera)
    {
        var around = new Surroundings();
        if (!node.ActiveInTree || !Surround(node, ref around) || around.Alpha < FadedOut)
            return null;
        return new Sight(node, around, around.IsOverEverything ? null : around.Camera ?? worldCamera);
    }

    /// <summary>The front-most active camera, if possible one that doesn't only serve a canvas.</summary>
    public static Camera? WorldCamera(World world)
    {
        var canvases = All<Canvas>(world);
        return All<Camera>(world).MaxBy(camera => (camera.clears || !canvases.Exists(canvas => canvas.camera == camera), camera.depth, camera.Serial));
    }

    public Vector2 ToScreen(Vector2 place) => Camera?.ToScreen(new Vector3(place, 0)) ?? place;

    static List<T> All<T>(World world) where T : Component
    {
        List<T> all = [], below = [];
        foreach (var root in world.Roots)
        {
            root.GetAll(below);
            all.AddRange(below.Where(component => component.IsActive));
        }
        return all;
    }

    static void Gather(Node node, string name, List<Node> into)
    {
        if (!node.ActiveInTree)
            return;

        if (node.Name == name)
            into.Add(node);
        foreach (var child in node.ChildSpan)
            Gather(child, name, into);
    }

    static bool Surround(Node node, ref Surroundings around)
    {
        if (node.Parent != null && !Surround(node.Parent, ref around))
            return false;

        foreach (var component in node.ComponentSpan)
        {
            if (component is Canvas { enabled: false } && around.Canvas == null)
                return false;
            if (component is ISurrounds surrounds && component.IsActive && !surrounds.Surround(ref around))
                return false;
        }
        return true;
    }
}
