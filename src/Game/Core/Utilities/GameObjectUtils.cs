namespace Lampway;

/// <summary>Fills rows, grids and slots with copies of a template, and empties them again.</summary>
public static class GameObjectUtils
{
    /// <summary>Copies a template to the parent's origin, without scale or rotation of its own.</summary>
    public static Node AddChildren(Node template, Node parent)
    {
        var copy = template.Copy(parent);
        copy.Position = Vector3.Zero;
        copy.Scale = Vector2.One;
        copy.Angle = 0;
        return copy;
    }

    /// <inheritdoc cref="AddChildren(Node, Node)"/>
    public static T AddChildren<T>(T template, Node parent) where T : Component => AddChildren(template.Node, parent).Get<T>()!;

    /// <summary>Shows each item in a copy of the template. Makes copies that are missing, and hides those that are left over.</summary>
    public static void Fill<TView, TItem>(List<TView> copies, IReadOnlyList<TItem> items, TView template, Node parent, Action<TView, TItem> show) where TView : Component
    {
        while (copies.Count < items.Count)
            copies.Add(AddChildren(template, parent));

        foreach (var (index, copy) in copies.Index())
        {
            copy.Node.Active = index < items.Count;
            if (index < items.Count)
                show(copy, items[index]);
        }
    }

    [Kept]
    public static void DestroyAllChildren(Node parent)
    {
        foreach (var child in parent.Children.ToList())
            child.Destroy();
    }
}

/// <summary>Helpers for copying and placing objects.</summary>
public static class _GameObjectExtensions
{
    [Kept] public static Node CreateGameObject(this Node template, Node? parent = null) => template.Copy(parent);

    public static T CreateInstance<T>(this T template, Node? parent = null) where T : Component => template.Node.Copy(parent).Get<T>()!;

    /// <summary>Switches an object off and on, to repeat what begins whenever it becomes active.</summary>
    public static void Restart(this Node node)
    {
        node.Active = false;
        node.Active = true;
    }

    [Kept]
    public static void SetPosAndRot(this Node transform, Node go)
    {
        transform.WorldPosition = go.WorldPosition;
        transform.WorldAngle = go.WorldAngle;
    }
}
