namespace Runtime;

/// <summary>Draws its object and all below it as one unit, so that nothing else gets between them.</summary>
public class DrawGroup : Component
{
    /// <summary>One of <see cref="World.SortingLayers"/>. On a canvas, it only counts inside another group.</summary>
    public string sortingLayer = "";
    public int order;

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);
}
