namespace Lampway;

/// <summary>The latest letter to the players. Its text fades in once the popup is open.</summary>
public class NewsFeedScene : SceneController
{
    const float FadeSeconds = 1;

    public Text lb = null!;

    /// <summary>True if there is a new letter to the players, which then counts as shown. It is recognised by its length in English.</summary>
    public static bool TakeNews()
    {
        var settings = World.Current.Settings;
        var length = Languages.InEnglish(LocalizeKey.NEWS_FEED).Length;
        var seen = settings.Get(PlayerPrefsConstants.NEWS_SEEN, 0);
        if (length == 0 || length == seen)
            return false;

        settings.Set(PlayerPrefsConstants.NEWS_SEEN, length);
        var isKnownFromBefore = seen == 0 && settings.Get(PlayerPrefsConstants.COUNT_NEWSFEED_CHECK, 0) == LocalizeUtils.GetText(LocalizeKey.NEWS_FEED).Length;
        return !isKnownFromBefore;
    }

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
