namespace Lampway;

/// <summary>The hand. It leaves one place of the screen bright and open to the player's, and darkens all others.</summary>
public class FocusUi : Component
{
    /// <summary>How far the light reaches beyond what it is for.</summary>
    const float Margin = 8;

    public Node focusElement = null!;

    /// <summary>The dark round the place. Whoever presses there is told where to look.</summary>
    public Box left = null!, right = null!, below = null!, above = null!;

    /// <summary>Lies round the place; the hand's fingertip is in its middle.</summary>
    public Box ring = null!, hand = null!;
    public Text hint = null!;

    public bool IsShowing => focusElement.Active;

    /// <param name="place">On the screen.</param>
    /// <param name="text">What to do there, after "tutorial/".</param>
    /// <param name="widget">None for a place of the battle.</param>
    public void ShowFocus(Rect place, string text, Node? widget)
    {
        SceneManager.Instance.TutorialUi?.RiseAbove(widget);
        focusElement.Active = true;
        hint.key = LocalizeKey.TUTORIAL_DIALOG + text;
        var (open, all) = (new Rect(place.Min - new Vector2(Margin), place.Max + new Vector2(Margin)), World.Screen.Size);
        Fit(left, new(0, 0, open.Min.X, all.Y));
        Fit(right, new(open.Max.X, 0, all.X, all.Y));
        Fit(below, new(open.Min.X, 0, open.Max.X, open.Min.Y));
        Fit(above, new(open.Min.X, open.Max.Y, open.Max.X, all.Y));
        Fit(ring, open);
        hand.offset = place.Centre;
    }

    public void HideFocus() => focusElement.Active = false;

    public void OnClickElsewhere() => hand.Node.Punch(.4f, .4f).RealTime();

    static void Fit(Box box, Rect area) => (box.offset, box.size) = (area.Min, Vector2.Max(area.Size, Vector2.Zero));
}
