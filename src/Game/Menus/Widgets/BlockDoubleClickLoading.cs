namespace Lampway;

/// <summary>Keeps taps from everything for a moment, so that a nervous finger doesn't press twice.</summary>
public class BlockDoubleClickLoading : RootService<BlockDoubleClickLoading>
{
    /// <summary>Covers the whole window, unseen.</summary>
    public Node loadingImg = null!;

    double _blockedUntil;

    /// <summary>Of several waits the longest counts.</summary>
    public void SetWaitSecondClick(float seconds) => BlockUntil(Math.Max(_blockedUntil, World.Clock.RealNow + seconds));

    public void ShowLoading(float seconds) => SetWaitSecondClick(seconds);

    /// <summary>Until <see cref="HideLoading"/>.</summary>
    public void ShowLoading() => BlockUntil(double.PositiveInfinity);

    public void HideLoading() => BlockUntil(0);

    public override void Step()
    {
        if (loadingImg.Active && World.Clock.RealNow >= _blockedUntil)
            HideLoading();
    }

    void BlockUntil(double realSeconds) => (_blockedUntil, loadingImg.Active) = (realSeconds, realSeconds > 0);
}
