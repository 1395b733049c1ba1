namespace Lampway;

/// <summary>A line of advice over the battle, which is shown only when it is useful.</summary>
public abstract class BattleHint : Component
{
    /// <summary>How much unspent gold brings a reminder to build, once the player has built a tower.</summary>
    protected const int Plenty = 200;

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
