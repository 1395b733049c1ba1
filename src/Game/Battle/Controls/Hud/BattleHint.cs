namespace Lampway;

/// <summary>A line of advice over the battle, which comes and goes as it is wanted.</summary>
public abstract class BattleHint : Component
{
    const float FadeSeconds = .2f;

    public Group fader = null!;

    bool? _isShown;

    /// <summary>Of the towers with which one begins.</summary>
    protected static int LowestPrice => GameController.Instance.basicTower.Min(tower => tower.GetCost());

    protected void Show(bool isWanted)
    {
        if (isWanted != _isShown)
            fader.FadeTo(isWanted ? 1 : 0, FadeSeconds).RealTime();
        _isShown = isWanted;
    }
}
