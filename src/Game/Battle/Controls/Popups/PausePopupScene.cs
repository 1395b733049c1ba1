namespace Lampway;

/// <summary>What the player chooses is carried out when it has closed.</summary>
public class PausePopupScene : SceneController
{
    public Toggle music = null!, sound = null!;
    public Node restart = null!, ratingButton = null!;

    /// <summary>Low, medium, high.</summary>
    public List<Toggle> quality = [];

    PopupCallbackType _choice;

    static BaseUser User => BaseUser.Instance;
    static Setting Setting => User.SettingData;

    /// <summary>Whoever hears the prologue for the first time has nowhere else to go yet: he can only leave the game.</summary>
    static bool CanLeave => !StartGameData.IsStory || User.TutorialData.IsCompletFirstTutorial();

    public override void Activated()
    {
        (music.on, sound.on) = (Setting.music > 0, Setting.sound > 0);
        quality.ElementAtOrDefault(Setting.qualityLevel)?.on = true;
        restart.Active = CanLeave;
        ShowRating();
    }

    public override void Deactivated()
    {
        (var choice, _choice) = (_choice, PopupCallbackType.Exit);
        GamePlayUtils.HandleCallBackPlay(choice);
    }

    public void OnClickExit() => Close();
    public void OnClickRestart() => AskThenLeave(RestartQuestion, PopupCallbackType.Replay);

    public void OnClickQuit()
    {
        if (CanLeave)
            AskThenLeave(LocalizeUtils.GetText(LeaveQuestion), PopupCallbackType.Quit);
        else
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_QUIT_POPUP, RequirePopupData.Quit());
    }

    public void OnClickRating() => SceneManager.Instance.PopUpOnce(SceneNameConstants.RATING_SCENE, onDeactive: _ => ShowRating());

    public void OnMusicChanged(bool isOn) => Setting.OnMusic = isOn ? 1 : 0;
    public void OnSoundChanged(bool isOn) => Setting.OnSound = isOn ? 1 : 0;

    public void OnQualitySettingsChanged(int level)
    {
        if (quality[level].on && Setting.qualityLevel != level)
            DeviceUtils.SetUpQualityLevel(Setting.QualityLevel = level);
    }

    /// <summary>Gone once he has rated the game.</summary>
    void ShowRating() => ratingButton.Active = RatingService.CanAsk;

    static bool IsTournament => StartGameData.selectedMode == GameMode.TOURNAMENT;
    static bool IsTrial => StartGameData.selectedMode == GameMode.HERO_TRIAL;

    static string LeaveQuestion => GamePlayUtils.IsBeforeNight ? LocalizeKey.POPUP_REQUIRE_LEAVE
        : IsTournament ? LocalizeKey.POPUP_REQUIRE_LEAVE_TOURNAMENT
        : IsTrial ? LocalizeKey.POPUP_REQUIRE_LEAVE_TRIAL
        : GamePlayUtils.PriceToBegin != null ? LocalizeKey.POPUP_REQUIRE_LEAVE_PAID
        : LocalizeKey.POPUP_REQUIRE_LEAVE;

    static string RestartQuestion => !GamePlayUtils.IsBeforeNight && GamePlayUtils.PriceToBegin is { } price
        ? LocalizeUtils.GetFormattedText(IsTournament ? LocalizeKey.POPUP_REQUIRE_REPLAY_TOURNAMENT : LocalizeKey.POPUP_REQUIRE_REPLAY_PAID, price.Quantity)
        : LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_REPLAY);

    void AskThenLeave(string question, PopupCallbackType choice)
    {
        foreach (var record in new IData[] { User.AnalyticData, User.GuideData, User.InfoData })
            record.AddStackSaveData();
        if (IsTrial)
            PopUpUtils.AskFirst(QuestionKind.Trial, question, [], Leave);   // nothing can be lost there
        else
            PopUpUtils.ShowRequirePopup(question, isYes =>
            {
                if (isYes)
                    Leave();
            });

        void Leave()
        {
            if (!IsActive)
                return;

            SocialManager.Instance.analytics.StageButton(choice, StartGameData.selectedMapId);
            _choice = choice;
            Close();
        }
    }
}
