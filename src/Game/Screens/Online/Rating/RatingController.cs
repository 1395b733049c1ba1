namespace Lampway;

/// <summary>Asks the player to rate the game. Whoever leaves without a yes isn't asked again for some days.</summary>
public class RatingController : SceneController
{
    const string FaceSwitch = "switch_rating";
    const int RestDays = 3;

    public Text content = null!;

    /// <summary>Two faces of the question; the server's settings choose one.</summary>
    public Node panelMain = null!, panelSwitch = null!;

    RatingType _moment;

    static EventData Record => BaseUser.Instance.EventData;

    /// <param name="data">The moment. Without one he has come by himself.</param>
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

    /// <summary>Once is enough for ever.</summary>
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
