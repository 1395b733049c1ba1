namespace Lampway;

/// <summary>Keeps taps from everything for a moment after each press, so that a nervous finger doesn't press twice, or what comes up under it.</summary>
public class BlockDoubleClickLoading : RootService<BlockDoubleClickLoading>
{
    const float SecondsAfterPress = .05f;

    /// <summary>Covers the whole window, unseen.</summary>
    public Node loadingImg = null!;

    double _blockedUntil;

    /// <summary>When the player last let go.</summary>
    public double LastPress { get; private set; } = double.NegativeInfinity;

    // In a battle without a popup two quick presses are meant as two.
    static bool IsInBattle => SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.GAME_PLAY;

    /// <summary>Of several waits the longest counts.</summary>
    public void SetWaitSecondClick(float seconds) => BlockUntil(Math.Max(_blockedUntil, World.Clock.RealNow + seconds));

    [Kept] public void ShowLoading(float seconds) => SetWaitSecondClick(seconds);

    /// <summary>Until <see cref="HideLoading"/>.</summary>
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
