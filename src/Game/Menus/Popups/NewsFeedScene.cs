namespace Lampway;

/// <summary>The keepers' latest letter, which fades in once the popup stands.</summary>
public class NewsFeedScene : SceneController
{
    const float FadeSeconds = 1;

    public Text lb = null!;

    public override void OnSet(object? data)
    {
        lb.key = LocalizeKey.NEWS_FEED;
        ResetContents();
    }

    public override void OnShow() => ShowContents();

    public override void OnHide() => HideContents();

    public void ResetContents() => lb.FadeTo(0, seconds: 0);

    public void ShowContents() => lb.FadeTo(1, FadeSeconds).Ease(Ease.OutQuad).RealTime();

    public void HideContents() => lb.FadeTo(0, FadeSeconds).RealTime();
}
