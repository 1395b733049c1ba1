namespace Lampway;

/// <summary>What stands in for a video: a few seconds' word from a sponsor. It is opened with whoever wants to hear if it was watched to its end.</summary>
public class SponsorScene : SceneController
{
    public float seconds;
    public Image progress = null!;

    Action<bool>? _onEnd;

    public override void OnSet(object? data)
    {
        (_onEnd, progress.fill) = (data as Action<bool>, 0);
        progress.FillTo(1, seconds).RealTime().OnDone(Close);
    }

    public override void OnHide()
    {
        World.Tweens.Stop(progress);
        _onEnd?.Invoke(progress.fill >= 1);
    }
}
