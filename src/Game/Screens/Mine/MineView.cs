namespace Lampway;

/// <summary>A view of the crystal mine. Each level adds something to it, and the bin shows how full the storage is.</summary>
public class MineView : Component
{
    /// <summary>What each level adds to the picture, from level 2 on.</summary>
    public List<Node> work = [];

    /// <summary>The crystals in the bin, in the order in which they appear.</summary>
    public List<Node> piece = [];

    /// <summary>The scaffold, shown while the next level is being built.</summary>
    public Node site = null!;

    /// <param name="fill">How full the storage is, from 0 to 1.</param>
    public void Show(int level, float fill, bool isUpgrading)
    {
        for (var i = 0; i < work.Count; i++)
            work[i].Active = i + 2 <= level;
        for (var i = 0; i < piece.Count; i++)
            piece[i].Active = i < fill * piece.Count;
        site.Active = isUpgrading;
    }
}
