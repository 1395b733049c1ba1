namespace Lampway;

/// <summary>A difficulty to choose, with its stars. While it is locked, a click says what unlocks it, if anything does.</summary>
public class ButtonSelectModeUI : BaseButtonUI
{
    /// <summary>What a difficulty's button looks like: `selectGo` while chosen, `deselectGo` while not chosen, `lockGo` while locked.</summary>
    public Image selectGo = null!, deselectGo = null!, lockGo = null!;

    public Node stars = null!;

    /// <summary>The stars that can be lit, each on top of an empty place.</summary>
    public List<Node> star = [];

    /// <summary>Shows whether this difficulty is chosen. Only for one that isn't locked.</summary>
    public void Select(bool isSelect) => Wear(isSelect ? selectGo : deselectGo);

    /// <param name="explains">True if there is a way to open this difficulty, so that a click can explain it.</param>
    public void Lock(bool isLock, bool explains)
    {
        stars.Active = !isLock;
        btn.interactable = !isLock || explains;
        Wear(isLock ? lockGo : deselectGo);
    }

    public void ShowStars(int count)
    {
        for (var i = 0; i < star.Count; i++)
            star[i].Active = i < count;
    }

    void Wear(Image face)
    {
        foreach (var other in new[] { selectGo, deselectGo, lockGo })
            other.Node.Active = other == face;
        btn.target = face;
    }
}
