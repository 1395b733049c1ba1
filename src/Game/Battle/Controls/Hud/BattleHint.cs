namespace Lampway;

/// <summary>A line of advice over the battle, which is shown only when it is useful.</summary>
public abstract class BattleHint : Component
{
    const float FadeSeconds = .2f;

    public Group fader = null!;

    bool? _isShown;

    /// <summary>The lowest price of a tower for an empty build spot.</summary>
    protected static int LowestPrice => GameController.Instance.basicTower.Min(tower => tower.GetCost());

    protected void Show(bool isWanted)
    {
        if (isWanted != _isShown)
            fader.FadeTo(isWanted ? 1 : 0, FadeSeconds).RealTime();
        _isShown = isWanted;
    }
}
