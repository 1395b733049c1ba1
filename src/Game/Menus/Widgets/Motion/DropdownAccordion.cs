namespace Lampway;

[Kept] public enum EaseProgress { MINIMIZED, ANIMATING, MAXIMIZED }

/// <summary>A row of buttons that folds up until only the lasting ones are left, and unfolds again.</summary>
[Kept]
public class DropdownAccordion : Component
{
    public Stack bottomMenu = null!;

    /// <summary>Shown only while it is unfolded.</summary>
    public List<Node> expandedMenu = [];

    /// <summary>The arrow, which turns by that many degrees each time.</summary>
    public Node expandButton = null!;
    public float expandButtonRotation = 180;

    /// <summary>The row's spacing, unfolded and folded.</summary>
    public float startValue = 8, endValue = -40;

    public float lifeTime = .25f;
    public Ease easeType = Ease.OutCubic;
    public EaseProgress progress = EaseProgress.MAXIMIZED;

    public override void Created() => Show(progress);

    /// <summary>Presses on the way don't count.</summary>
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
