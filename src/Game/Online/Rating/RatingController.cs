namespace Lampway;

/// <summary>Asks the player to rate the game. Only a yes needs an answer.</summary>
public class RatingController : SceneController
{
    const string FaceSwitch = "switch_rating";

    public Text content = null!;

    /// <summary>Two faces of the question; the server's settings choose one.</summary>
    public Node panelMain = null!, panelSwitch = null!;

    public override void OnSet(object? data)
    {
        var isSwitched = GameRemoteConfig.Instance.GetValue(FaceSwitch, true);
        (panelMain.Active, panelSwitch.Active) = (!isSwitched, isSwitched);
        content.text = LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_RATTING, Startup.Title);
    }

    /// <summary>Once is enough for ever.</summary>
    public void OnClickBtnYes()
    {
        BaseUser.Instance.EventData.SetRate();
        SocialUtils.OpenStoreLink();
        Close();
    }
}
