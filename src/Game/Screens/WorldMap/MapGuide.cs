using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>The tutorial on the world map: finds and starts the lesson that is due, or the prologue.</summary>
static class MapGuide
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>True if the world map must start the prologue: the player hasn't finished it, and the title screen won't start it any more.</summary>
    public static bool MustBeginAgain => World.Current.Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) != 0
        && !User.TutorialData.IsCompletFirstTutorial() && !User.InfoData.CheckUnlockMap(1);

    public static bool IsLessonDue => DueStep() != null;

    public static void PlayPrologue()
    {
        StartGameData.Reset();
        GamePlayUtils.PlayGame(canShowLoading: true);
    }

    /// <summary>Starts the lesson that is due on the world map, unless one is running. False if no lesson is due or running.</summary>
    public static bool CheckTutorial()
    {
        if (TutorialManager.Instance.IsRunning)
            return true;
        if (DueStep() is not { } step)
            return false;

        TutorialManager.Instance.ExecuteStepTutorial(step);
        return true;
    }

    /// <summary>The first step of the lesson that is due, even an interrupted one; null if none is. Winning map 1 ends the first lessons.</summary>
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
