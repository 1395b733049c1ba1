namespace Lampway;

/// <summary>The view into the crystal mine: each level adds something to it, and the bin fills up as the store does.</summary>
public class MineView : Component
{
    /// <summary>What the levels add, from the second on.</summary>
    public List<Node> work = [];

    /// <summary>The crystals in the bin, in the order in which they pile up.</summary>
    public List<Node> piece = [];

    /// <summary>The scaffold of the next level.</summary>
    public Node site = null!;

    /// <param name="fill">The share of the store that is full.</param>
    public void Show(int level, float fill, bool isUpgrading)
    {
        for (var i = 0; i < work.Count; i++)
            work[i].Active = i + 2 <= level;
        for (var i = 0; i < piece.Count; i++)
            piece[i].Active = i < fill * piece.Count;
        site.Active = isUpgrading;
    }
}
