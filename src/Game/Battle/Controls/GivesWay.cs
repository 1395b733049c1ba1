namespace Lampway;

/// <summary>Lets controls fade while they lie over what matters more.</summary>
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

    /// <summary>How much is left of them while they cover that part of the screen.</summary>
    protected abstract float AlphaOver(Rect area);
}

/// <summary>One can look a boss in the face who passes behind them.</summary>
public class GivesWayToBoss : GivesWay
{
    protected override float AlphaOver(Rect area) => GamePlayScene.Instance.bossStage.HasFaceIn(area) ? .6f : 1;
}

/// <summary>The ring's choices and those of the open bag are seen over them. They take their taps all the same.</summary>
public class GivesWayToChoices : GivesWay
{
    protected override float AlphaOver(Rect area)
    {
        var isCovered = (!TowerOption.IsNull && TowerOption.Instance.IsOpen && !TowerOption.Instance.Area.Within(area).IsEmpty)
            || (!InventoryButton.IsNull && InventoryButton.Instance.itemBar is { Active: true } bar && !bar.Get<Box>()!.WorldArea.Within(area).IsEmpty);
        return isCovered ? .5f : 1;
    }
}
