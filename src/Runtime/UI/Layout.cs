namespace Runtime;

/// <summary>A component that places widgets by things that must be checked again and again, such as a camera's place or a text's width.</summary>
interface IArranges
{
    /// <summary>Updates the widgets. Raises no events, and costs little if nothing has changed. True if a new size may affect others.</summary>
    bool Arrange();
}

/// <summary>Arranges the widgets of a world's canvases, stacks and scroll areas: in each tick, and before a tap or a frame.</summary>
sealed class Layout(World world)
{
    // Everything is arranged again after a change of size, because that may affect widgets that were already done, such as stacks round stacks.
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
        world.ReportOnce(Severity.Warning, "[Layout] some widgets keep changing their size and may be misplaced: a stack can't fit its content if that follows the stack's size");
    }

    /// <summary>Arranges the widgets on an object and below it now. Also works for an inactive object, so that it can be measured.</summary>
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
