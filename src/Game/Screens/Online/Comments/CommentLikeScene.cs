namespace Lampway;

/// <summary>Shows players' comments on a map. A new comment is checked, but not sent, because nothing accepts it yet. Not used.</summary>
[Kept]
public class CommentLikeScene : SceneController
{
    const int SecondsAMinute = 60;

    public CommentItemUI comment = null!;
    public Node comments = null!;

    /// <summary>`likes`: the most liked comments come first. `latest`: the newest first. `language`: only those in the player's language.</summary>
    public Toggle likes = null!, latest = null!, language = null!;
    public TextInput message = null!;

    readonly List<CommentItemUI> _views = [];
    List<CommentItem> _all = [];

    /// <summary>The showroom's example: some made-up comments.</summary>
    public override object? Sample => new List<CommentItem>(Enum.GetValues<LanguageType>().Take(3).Select((spoken, place) =>
        new CommentItem(LocalizeUtils.GetHeroName(place), LocalizeUtils.GetText($"tips/loading_{place}"), $"{spoken}", TimeManager.NowInSeconds - place * TimeManager.TIME_SECONDS_OF_DAY)
        {
            number_likes = place * 7 % 5,
        }));

    static string Language => $"{BaseUser.Instance.SettingData.Language}";

    public override void OnSet(object? data)
    {
        _all = data as List<CommentItem> ?? [];
        message.text = "";
        likes.on = true;
        Sort();
    }

    public void Sort()
    {
        var shown = latest.on ? _all.OrderByDescending(it => it.time)
            : language.on ? _all.Where(it => it.language == Language)
            : _all.OrderByDescending(it => it.number_likes);
        GameObjectUtils.Fill(_views, [.. shown], comment, comments, (view, it) => view.SetData(it));
    }

    public void OnClickSendBtn()
    {
        var text = message.text.Trim();
        var now = TimeManager.NowInSeconds;
        if (text.Length is < ConfigStatics.COMMENT_MIN_LENGTH or > ConfigStatics.COMMENT_MAX_LENGTH)
            Tell(LocalizeKey.REQUIRE_INPUT_LENGTH, ConfigStatics.COMMENT_MIN_LENGTH, ConfigStatics.COMMENT_MAX_LENGTH);
        else if (_all.Exists(it => it.isOwn && now - it.time < ConfigStatics.COMMENT_INTERVAL * SecondsAMinute))
            Tell(LocalizeKey.NOT_COMMENT, ConfigStatics.COMMENT_INTERVAL);

        static void Tell(string key, params object[] numbers) => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(key, numbers));
    }
}
