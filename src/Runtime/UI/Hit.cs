namespace Runtime;

/// <summary>An image that takes a tap at some place on the screen, and the camera that shows it there.</summary>
readonly record struct Hit(Image Image, Camera? Camera)
{
    /// <summary>Returns a hit if this visual takes a tap at this place on the screen, otherwise null.</summary>
    public static Hit? On(in Shown shown, Vector2 screen)
    {
        if (shown.Visual is not Image { blocksTaps: true } image || !shown.Surroundings.TakesTaps)
            return null;

        var hit = new Hit(image, shown.Camera);
        var place = hit.ToWorld(screen);
        var area = Box.AreaOf(image.Node);
        var isFlat = area.IsEmpty || image.Node.ToWorld.GetDeterminant() == 0;
        return !isFlat && shown.Surroundings.Cut.Contains(place) && area.Contains(image.Node.ToLocal(place)) ? hit : null;
    }

    /// <summary>The nearest object with an active <see cref="TapHandler"/>, from this one upwards in the tree; null if there is none.</summary>
    public static Node? HandlerAbove(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            foreach (var component in node.ComponentSpan)
            {
                if (component is TapHandler { IsActive: true })
                    return node;
            }
        }
        return null;
    }

    /// <summary>Converts a movement of the pointer, which ended at this place on the screen, to the units of an object.</summary>
    public Vector2 Travel(Node on, Vector2 screen, Vector2 moved) => on.ToLocal(ToWorld(screen)) - on.ToLocal(ToWorld(screen - moved));

    Vector2 ToWorld(Vector2 screen) => Camera?.ToWorld(screen).AsVector2() ?? screen;
}
