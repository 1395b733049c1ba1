namespace Lampway;

/// <summary>Asks the player to rate the game. If they don't agree, doesn't ask again for some days.</summary>
public class RatingController : SceneController
{
    const string FaceSwitch = "switch_rating";
    const int RestDays = 3;

    public Text content = null!;

    /// <summary>Two pictures beside the question. The server's settings choose one: `panelSwitch`, unless `switch_rating` is false.</summary>
    public Node panelMain = null!, panelSwitch = null!;

    RatingType _moment;

    static EventData Record => BaseUser.Instance.EventData;

    /// <param name="data">The <see cref="RatingType"/> that led here. Null if the player opened the screen.</param>
    public override void OnSet(object? data)
    {
        _moment = data as RatingType? ?? RatingType.SETTING;
        var isSwitched = GameRemoteConfig.Instance.GetValue(FaceSwitch, true);
        panelMain.Active = !isSwitched;
        panelSwitch.Active = isSwitched;
        content.text = LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_RATTING, LockScene.Title);
    }

    public override void OnHide()
    {
        if (Record.IsCanRate)
            Record.SetTimeCanRating(TimeManager.NowInSeconds + RestDays * LockScene.Instance.TimeOfDaySeconds);
    }

    /// <summary>Opens the store, and remembers not to ask the player again.</summary>
    public void OnClickBtnYes()
    {
        Record.SetRate();
        SocialUtils.OpenStoreLink();
        Close();
    }

    public void OnClickBtnLater()
    {
        RatingService.Instance.ResetEvent(_moment);
        Close();
    }
}
