namespace Lampway;

/// <summary>The pause popup. If the player restarts or leaves the battle, that happens when the popup has closed.</summary>
public class PausePopupScene : SceneController
{
    public Node ratingButton = null!;
    public SettingButton lowQuality = null!, mediumQuality = null!, highQuality = null!;

    PopupCallbackType _choice;

    static BaseUser User => BaseUser.Instance;
    static Setting Setting => User.SettingData;

    /// <summary>Shows an interstitial over the battle, and calls back once when it is over. Returns false if none is ready for this player.</summary>
    public static bool ShowInterAds(Action callback)
    {
        var unlock = CameraController.Instance.Lock();   // otherwise the wheel would zoom the hidden map
        var isShown = AdsManager.Instance.ShowInterstitial(unlock + callback);
        if (!isShown)
            unlock();
        return isShown;
    }

    public override void Activated()
    {
        ShowQuality();
        ShowRating();
    }

    public override void Deactivated()
    {
        var choice = _choice;
        _choice = PopupCallbackType.Exit;
        if (this.Exists())   // otherwise the whole game is closing
            GamePlayUtils.HandleCallBackPlay(choice);
    }

    public void OnClickExit() => Close();
    public void OnClickRestart() => AskThenLeave(LocalizeKey.POPUP_REQUIRE_REPLAY, PopupCallbackType.Replay);
    public void OnClickQuit() => AskThenLeave(LocalizeKey.POPUP_REQUIRE_EXIT, PopupCallbackType.Quit);

    public void OnClickRating() => SceneManager.Instance.PopUpOnce(SceneNameConstants.RATING_SCENE, onDeactive: _ => ShowRating());

    public void OnQualitySettingsChanged(int level)
    {
        DeviceUtils.SetUpQualityLevel(Setting.QualityLevel = level);
        ShowQuality();
    }

    void ShowQuality() => SettingButton.ShowQuality(lowQuality, mediumQuality, highQuality);

    /// <summary>Shows the button for rating the game. Hidden if the player has done so or was asked lately, or if the game is in no store.</summary>
    void ShowRating() => ratingButton.Active = RatingService.CanAsk;

    void AskThenLeave(string question, PopupCallbackType choice) => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(question), isYes =>
    {
        foreach (var record in new IData[] { User.AnalyticData, User.GuideData, User.InfoData })
            record.AddStackSaveData();
        QuestManager.Instance.Save();
        if (!isYes || !IsActive)
            return;

        SocialManager.Instance.analytics.StageButton(choice, StartGameData.selectedMapId);
        _choice = choice;
        Close();
    }, isRed: true);
}
