namespace Lampway;

/// <summary>Fades controls while something more important is at the same place on the screen.</summary>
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

    /// <summary>Returns the opacity of the controls, from 0 to 1, while they cover that part of the screen (in screen units).</summary>
    protected abstract float AlphaOver(Rect area);
}

/// <summary>Fades controls while a boss on the map has his head or health bar behind them.</summary>
public class GivesWayToBoss : GivesWay
{
    protected override float AlphaOver(Rect area) => GamePlayScene.Instance.bossStage.HasFaceIn(area) ? .6f : 1;
}

/// <summary>Fades controls while the open bag or the ring of buttons around a build spot overlaps them. They aren't disabled.</summary>
public class GivesWayToChoices : GivesWay
{
    protected override float AlphaOver(Rect area)
    {
        var isCovered = (!TowerOption.IsNull && TowerOption.Instance.IsOpen && !TowerOption.Instance.Area.Within(area).IsEmpty)
            || (!InventoryButton.IsNull && InventoryButton.Instance.itemBar is { Active: true } bar && !bar.Get<Box>()!.WorldArea.Within(area).IsEmpty);
        return isCovered ? .5f : 1;
    }
}
