namespace Runtime;

/// <summary>Draws its object and all below it as one unit, so that nothing else gets between a figure and its shadow.</summary>
public class DrawGroup : Component
{
    /// <summary>One of <see cref="World.SortingLayers"/>. Not used on a canvas, where the order in the tree decides.</summary>
    public string sortingLayer = "";
    public int order;

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);
}
