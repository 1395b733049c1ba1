namespace Runtime;

/// <summary>A component that places widgets by things that must be checked again and again: a camera's place, a text's width, a child's size.</summary>
interface IArranges
{
    /// <summary>Updates the widgets. Calls no code of the game, and costs little if nothing has changed. True if a box has changed its size.</summary>
    bool Arrange();
}

/// <summary>Arranges the widgets of a world's canvases, stacks and scroll areas: in each tick, and before a tap or a frame.</summary>
sealed class Layout(World world)
{
    // A new size may affect others that were already done, for example with stacks inside stacks.
    const int MostRounds = 8;

    readonly Roster<Component> _arrangers = new();

    public void Add<T>(T arranger) where T : Component, IArranges => _arrangers.Add(arranger);

    public void Step()
    {
        var arrangers = _arrangers.Active();
        for (var round = 0; round < MostRounds; round++)
        {
            // Begins with the newest. These are usually the innermost, whose sizes the outer ones need.
            var resized = false;
            for (var i = arrangers.Length - 1; i >= 0; i--)
                resized |= ((IArranges)arrangers[i]).Arrange();
            if (!resized)
                return;
        }
        world.ReportOnce(Severity.Warning, "[Layout] sizes don't come to rest: a stack fits content that follows the stack's own size");
    }

    /// <summary>Arranges an object now. Also works for inactive ones, so that they can be measured.</summary>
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
