namespace Lampway;

/// <summary>Blocks clicks for a moment after each one, so that a very quick second one does nothing. A battle's own controls stay usable.</summary>
public class BlockDoubleClickLoading : RootService<BlockDoubleClickLoading>
{
    const float SecondsAfterPress = .05f;

    /// <summary>An invisible cover over the whole window, which catches all clicks while it is active.</summary>
    public Node loadingImg = null!;

    double _blockedUntil;

    /// <summary>When the player last released the mouse button, in seconds of real time. Minus infinity if they haven't yet.</summary>
    public double LastPress { get; private set; } = double.NegativeInfinity;

    // True in a battle without a popup. Two quick clicks are intended there.
    static bool IsInBattle => SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.GAME_PLAY;

    /// <summary>Blocks clicks for some seconds. If they are already blocked, the later end counts.</summary>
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
