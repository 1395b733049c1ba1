namespace Lampway;

[Kept] public enum EaseProgress { MINIMIZED, ANIMATING, MAXIMIZED }

/// <summary>A row of buttons that can be folded. Only its permanent buttons are then visible.</summary>
[Kept]
public class DropdownAccordion : Component
{
    public Stack bottomMenu = null!;

    /// <summary>The buttons that are hidden while the row is folded.</summary>
    public List<Node> expandedMenu = [];

    /// <summary>The arrow that folds and unfolds the row.</summary>
    public Node expandButton = null!;

    /// <summary>The arrow's angle while the row is folded, in degrees. Otherwise it is 0.</summary>
    public float expandButtonRotation = 180;

    /// <summary>The gap between the buttons: `startValue` while the row is unfolded, `endValue` while it is folded.</summary>
    public float startValue = 8, endValue = -40;

    public float lifeTime = .25f;
    public Ease easeType = Ease.OutCubic;
    public EaseProgress progress = EaseProgress.MAXIMIZED;

    public override void Created() => Show(progress);

    /// <summary>Folds or unfolds the row. Does nothing while it is still moving.</summary>
    public void OnClickExpandBottomMenu()
    {
        if (progress == EaseProgress.ANIMATING)
            return;

        var isOpening = progress == EaseProgress.MINIMIZED;
        var from = bottomMenu.spacing;
        var to = isOpening ? startValue : endValue;
        progress = EaseProgress.ANIMATING;
        ShowMenu(true);
        expandButton.TurnTo(isOpening ? 0 : expandButtonRotation, lifeTime).Ease(easeType).RealTime();
        World.Tweens.Run(this, lifeTime, part => bottomMenu.spacing = float.Lerp(from, to, part))
            .Ease(easeType).RealTime().OnDone(() => Show(isOpening ? EaseProgress.MAXIMIZED : EaseProgress.MINIMIZED));
    }

    void Show(EaseProgress reached)
    {
        var isOpen = reached == EaseProgress.MAXIMIZED;
        progress = reached;
        bottomMenu.spacing = isOpen ? startValue : endValue;
        expandButton.Angle = isOpen ? 0 : expandButtonRotation;
        ShowMenu(isOpen);
    }

    void ShowMenu(bool isShown)
    {
        foreach (var item in expandedMenu)
            item.Active = isShown;
    }
}
