namespace Runtime;

/// <summary>Draws what is on and below its object on one layer, in the order in which it would lie anyway, but for what is behind a certain layer.</summary>
public class Raised : Component, ISurrounds
{
    /// <summary>Both are <see cref="World.SortingLayers"/>: the rearmost that is raised, and the one to which it goes.</summary>
    public string from = "", to = "";

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Raised = this;
        return true;
    }

    protected internal override IEnumerable<string> Mistakes() => [.. World.DrawOrder.MistakesInLayer(from), .. World.DrawOrder.MistakesInLayer(to)];
}
