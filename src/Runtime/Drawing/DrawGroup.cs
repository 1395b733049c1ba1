namespace Runtime;

/// <summary>Sorts what is on and below its object among itself, and stands as one thing: no stranger gets between a unit and its shadow.</summary>
public class DrawGroup : Component
{
    /// <summary>One of <see cref="World.SortingLayers"/>. On a canvas, the group's place in the tree decides instead.</summary>
    public string sortingLayer = "";
    public int order;

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);
}
