namespace Runtime;

/// <summary>Draws its object and all below it on another sorting layer, in their usual order. Layers behind the one in <see cref="from"/> stay.</summary>
public class Raised : Component, ISurrounds
{
    /// <summary>Two of <see cref="World.SortingLayers"/>: the rearmost one that is moved, and the one on which everything is then drawn.</summary>
    public string from = "", to = "";

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Raised = this;
        return true;
    }

    protected internal override IEnumerable<string> Mistakes() => [.. World.DrawOrder.MistakesInLayer(from), .. World.DrawOrder.MistakesInLayer(to)];
}
