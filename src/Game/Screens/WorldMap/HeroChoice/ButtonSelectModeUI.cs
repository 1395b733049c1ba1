namespace Lampway;

/// <summary>One of the difficulties, with the stars that were won on it. A locked one can mostly be pressed too: it says what opens it.</summary>
public class ButtonSelectModeUI : BaseButtonUI
{
    /// <summary>Its face while it is chosen, while it could be, and while it is locked.</summary>
    public Image selectGo = null!, deselectGo = null!, lockGo = null!;

    public Node stars = null!;

    /// <summary>Lie over the hollows in which they belong.</summary>
    public List<Node> star = [];

    /// <summary>Only of one that isn't locked.</summary>
    public void Select(bool isSelect) => Wear(isSelect ? selectGo : deselectGo);

    /// <param name="explains">There is a way to open it.</param>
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
