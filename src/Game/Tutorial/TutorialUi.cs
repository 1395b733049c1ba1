namespace Lampway;

/// <summary>The overlay on which a tutorial speaks and points; it lies just above the newest screen.</summary>
public class TutorialUi : Component
{
    public Canvas canvas = null!;
    public Node dialogElement = null!, focusElement = null!;

    public bool IsInTutorial() => dialogElement.Active || focusElement.Active;

    public void SetSortingOrder(int order) => canvas.order = order;
}
