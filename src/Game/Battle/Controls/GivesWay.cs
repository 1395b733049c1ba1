namespace Lampway;

/// <summary>Fades controls while they cover something more important.</summary>
public abstract class GivesWay : Component
{
    const float FadeSeconds = .2f;

    public Box box = null!;
    public Group fader = null!;

    float _alpha = 1;

    public override void Step()
    {
        var alpha = AlphaOver(box.WorldArea);
        if (alpha == _alpha)
            return;

        _alpha = alpha;
        fader.FadeTo(alpha, FadeSeconds).RealTime();
    }

    /// <summary>Returns the opacity of the controls while they cover that part of the screen.</summary>
    protected abstract float AlphaOver(Rect area);
}

/// <summary>Fades controls while a boss's face is behind them.</summary>
public class GivesWayToBoss : GivesWay
{
    protected override float AlphaOver(Rect area) => GamePlayScene.Instance.bossStage.HasFaceIn(area) ? .6f : 1;
}

/// <summary>Fades controls while they cover the ring or the open bag. The faded controls can still be tapped.</summary>
public class GivesWayToChoices : GivesWay
{
    protected override float AlphaOver(Rect area)
    {
        var isCovered = (!TowerOption.IsNull && TowerOption.Instance.IsOpen && !TowerOption.Instance.Area.Within(area).IsEmpty)
            || (!InventoryButton.IsNull && InventoryButton.Instance.itemBar is { Active: true } bar && !bar.Get<Box>()!.WorldArea.Within(area).IsEmpty);
        return isCovered ? .5f : 1;
    }
}
