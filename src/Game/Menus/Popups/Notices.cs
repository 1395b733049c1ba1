namespace Lampway;

/// <summary>A notice with a title. Stays until the player closes it.</summary>
public class NotifyRequirePopupScene : SceneController
{
    public Text titleLb = null!, lbText = null!;

    public override object? Sample => new NotifyRequirePopupData
    {
        content = LocalizeUtils.GetText(Node.Name == SceneNameConstants.NotifyRequireLargePopupScene ? LocalizeKey.NEWS_FEED : LocalizeKey.SERVER_MAINTAINANCE),
    };

    public override void OnSet(object? data)
    {
        var notice = data as NotifyRequirePopupData;
        titleLb.Say(notice?.title, orKey: LocalizeKey.POPUP_TITLE_REQUIRE);
        lbText.text = notice?.content ?? "";
    }
}

/// <summary>A notice with one button. The callback learns whether it was pressed.</summary>
public class NotifyButtonPopupScene : AnswerPopup<bool>
{
    public Text titleLb = null!, lbText = null!, btnNameLb = null!;

    public override object? Sample => new NotifyButtonPopupData(null, null, LocalizeUtils.GetText(LocalizeKey.NOTIFY_UPDATE_CLIENT), null);

    public override void OnSet(object? data) => Ask(Show(data), unanswered: false);

    public virtual void OnClickBtn() => Answer(true);

    /// <summary>Shows the texts, and returns the callback that the opener gave for the button.</summary>
    protected Action<bool>? Show(object? data)
    {
        var notice = data as NotifyButtonPopupData;
        titleLb.Say(notice?.Title, orKey: LocalizeKey.POPUP_TITLE_REQUIRE);
        btnNameLb.Say(notice?.ButtonName, orKey: LocalizeKey.BUTTON_OK);
        lbText.text = notice?.Content ?? "";
        return notice?.Callback;
    }
}

/// <summary>Says that the game must be updated. Its button calls the opener back each time, and the popup stays open.</summary>
public class ForceUpdatePopupScene : NotifyButtonPopupScene
{
    Action<bool>? _onPress;

    public override void OnSet(object? data) => _onPress = Show(data);

    public override void OnClickBtn() => _onPress?.Invoke(true);
}
