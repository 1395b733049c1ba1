namespace Runtime;

/// <summary>Draws its object and all below it on another sorting layer, in their usual order. What lies behind a certain layer stays there.</summary>
public class Raised : Component, ISurrounds
{
    /// <summary>The rearmost sorting layer from which things are moved. What is on a layer behind it stays there.</summary>
    public string from = "";

    /// <summary>The sorting layer on which the moved things are drawn.</summary>
    public string to = "";

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Raised = this;
        return true;
    }

    protected internal override IEnumerable<string> Mistakes() => [.. World.DrawOrder.MistakesInLayer(from), .. World.DrawOrder.MistakesInLayer(to)];
}
