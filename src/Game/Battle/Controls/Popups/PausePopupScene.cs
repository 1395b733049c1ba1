namespace Lampway;

/// <summary>What the player chooses is carried out when it has closed.</summary>
public class PausePopupScene : SceneController
{
    public Node ratingButton = null!;

    /// <summary>Low, medium, high.</summary>
    public List<Toggle> quality = [];

    PopupCallbackType _choice;

    static BaseUser User => BaseUser.Instance;
    static Setting Setting => User.SettingData;

    public override void Activated()
    {
        quality.ElementAtOrDefault(Setting.qualityLevel)?.on = true;
        ShowRating();
    }

    public override void Deactivated()
    {
        (var choice, _choice) = (_choice, PopupCallbackType.Exit);
        GamePlayUtils.HandleCallBackPlay(choice);
    }

    public void OnClickExit() => Close();
    public void OnClickRestart() => AskThenLeave(RestartQuestion, PopupCallbackType.Replay);

    public void OnClickQuit() => AskThenLeave(LocalizeUtils.GetText(LeaveQuestion), PopupCallbackType.Quit);

    public void OnClickRating() => SceneManager.Instance.PopUpOnce(SceneNameConstants.RATING_SCENE, onDeactive: _ => ShowRating());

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
