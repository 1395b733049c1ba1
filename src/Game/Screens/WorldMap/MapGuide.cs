using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>The guide on the world map: the prologue comes before all else, and whatever lesson is due before anything else may open by itself.</summary>
static class MapGuide
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>The first start led into the prologue, and the game ended before that did.</summary>
    public static bool MustBeginAgain => World.Current.Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) != 0
        && !User.TutorialData.IsCompletFirstTutorial() && !User.InfoData.CheckUnlockMap(1);

    public static bool IsLessonDue => DueStep() != null;

    public static void PlayPrologue()
    {
        StartGameData.Reset();
        GamePlayUtils.PlayGame(canShowLoading: true);
    }

    /// <summary>Begins the lesson that is due here. False if there is none.</summary>
    public static bool CheckTutorial()
    {
        if (TutorialManager.Instance.IsRunning)
            return true;
        if (DueStep() is not { } step)
            return false;

        TutorialManager.Instance.ExecuteStepTutorial(step);
        return true;
    }

    /// <summary>A lesson that was broken off begins anew. Whoever has won map 1 without the first ones needs them no more.</summary>
    static int? DueStep()
    {
        var info = User.InfoData;
        var progress = User.TutorialData;
        if (!progress.IsCompletFirstTutorial())
            return null;
        if (!info.CheckUnlockMap(1))
        {
            return !progress.CheckCompleteGroupTutorial(GROUP_1) ? DIALOG_DAENA_6
                : !progress.CheckCompleteGroupTutorial(GROUP_2) ? FOCUS_STAGE_0 : null;
        }

        const int Tournament = ConfigStatics.STAGE_UNLOCK_TOURNAMENT;
        return info.CheckUnlockMap(Tournament) && !info.CheckUnlockMap(Tournament + 1)
            && !progress.CheckCompleteGroupTutorial(GROUP_3) ? DIALOG_DAENA_10 : null;
    }
}
