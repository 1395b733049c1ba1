using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>The tutorial on the world map. The prologue comes first, and any lesson that is due comes before other things that open by themselves.</summary>
static class MapGuide
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>True if the first start led into the prologue, but the game was closed before its end.</summary>
    public static bool MustBeginAgain => World.Current.Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) != 0
        && !User.TutorialData.IsCompletFirstTutorial() && !User.InfoData.CheckUnlockMap(1);

    public static bool IsLessonDue => DueStep() != null;

    public static void PlayPrologue()
    {
        StartGameData.Reset();
        GamePlayUtils.PlayGame(canShowLoading: true);
    }

    /// <summary>Starts the lesson that is due here. False if there is none.</summary>
    public static bool CheckTutorial()
    {
        if (TutorialManager.Instance.IsRunning)
            return true;
        if (DueStep() is not { } step)
            return false;

        TutorialManager.Instance.ExecuteStepTutorial(step);
        return true;
    }

    /// <summary>The first step of the lesson that is due, or null. An interrupted lesson starts again. After map 1, the first ones aren't needed.</summary>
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
