namespace Runtime;

/// <summary>A component that places widgets by what only looking tells: a camera's place, a text's width, a child's size.</summary>
interface IArranges
{
    /// <summary>Runs no game code, and costs little if all is in place. Tells whether it changed the size of a box.</summary>
    bool Arrange();
}

/// <summary>Lets a world's canvases, stacks and scroll areas put their widgets in place: in each tick, and before a tap or a picture.</summary>
sealed class Layout(World world)
{
    // One's new size may undo the work of another, as in a stack of stacks of wrapped texts.
    const int MostRounds = 8;

    readonly Roster<Component> _arrangers = new();

    public void Add<T>(T arranger) where T : Component, IArranges => _arrangers.Add(arranger);

    public void Step()
    {
        var arrangers = _arrangers.Active();
        for (var round = 0; round < MostRounds; round++)
        {
            // The youngest first: they are mostly the innermost, whose sizes the outer ones need.
            var resized = false;
            for (var i = arrangers.Length - 1; i >= 0; i--)
                resized |= ((IArranges)arrangers[i]).Arrange();
            if (!resized)
                return;
        }
        world.ReportOnce(Severity.Warning, "[Layout] sizes don't come to rest: a stack fits content that follows the stack's own size");
    }

    /// <summary>Also for what isn't shown yet, so that it can be measured.</summary>
    public void Now(Node node)
    {
        Step();
        for (var round = 0; round < MostRounds && !node.ActiveInTree; round++)
        {
            if (!ArrangeTree(node))
                return;
        }
    }

    static bool ArrangeTree(Node node)
    {
        var resized = false;
        foreach (var child in node.ChildSpan)
            resized |= child.Active && ArrangeTree(child);
        foreach (var component in node.ComponentSpan)
            resized |= component is IArranges arranger && component.enabled && arranger.Arrange();
        return resized;
    }
}
