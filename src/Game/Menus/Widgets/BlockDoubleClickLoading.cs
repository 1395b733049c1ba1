namespace Lampway;

/// <summary>Blocks all clicks for a moment after each one, so that a double click doesn't press twice or hit something that has just appeared.</summary>
public class BlockDoubleClickLoading : RootService<BlockDoubleClickLoading>
{
    const float SecondsAfterPress = .05f;

    /// <summary>An invisible cover over the whole window.</summary>
    public Node loadingImg = null!;

    double _blockedUntil;

    /// <summary>The real time at which the player last released the mouse button.</summary>
    public double LastPress { get; private set; } = double.NegativeInfinity;

    // In a battle without a popup, two quick clicks are intended.
    static bool IsInBattle => SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.GAME_PLAY;

    /// <summary>Blocks clicks for some seconds. If called several times, the longest time counts.</summary>
    public void SetWaitSecondClick(float seconds) => BlockUntil(Math.Max(_blockedUntil, World.Clock.RealNow + seconds));

    [Kept] public void ShowLoading(float seconds) => SetWaitSecondClick(seconds);

    /// <summary>Blocks clicks until <see cref="HideLoading"/>.</summary>
    [Kept] public void ShowLoading() => BlockUntil(double.PositiveInfinity);

    public void HideLoading() => BlockUntil(0);

    public override void Step()
    {
        if (World.Input.Primary.WentUp)
            LastPress = World.Clock.RealNow;
        if (World.Input.Primary.WentUp && !IsInBattle)
            SetWaitSecondClick(SecondsAfterPress);
        else if (loadingImg.Active && World.Clock.RealNow >= _blockedUntil)
            HideLoading();
    }

    void BlockUntil(double realSeconds)
    {
        _blockedUntil = realSeconds;
        loadingImg.Active = realSeconds > 0;
    }
}
