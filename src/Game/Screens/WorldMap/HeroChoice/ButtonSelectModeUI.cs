namespace Lampway;

/// <summary>A difficulty to choose, with the stars that were won on it. Most locked ones can be clicked, too, and say what opens them.</summary>
public class ButtonSelectModeUI : BaseButtonUI
{
    /// <summary>What the button looks like while chosen, while not chosen, and while locked.</summary>
    public Image selectGo = null!, deselectGo = null!, lockGo = null!;

    public Node stars = null!;

    /// <summary>The won stars, each on top of an empty place.</summary>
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
