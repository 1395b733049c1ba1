using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>Runs the tutorial: starts, watches and completes its steps.</summary>
public class TutorialManager : SingletonMonoDontDestroy<TutorialManager>
{
    const string RuneSource = "first_tutorial";
    const int HerRunes = 3;

    TutorialBase? _step;

    /// <summary>The number of the step that started last.</summary>
    public int currentTutorialId { get; private set; }

    /// <summary>True while a step is running.</summary>
    public bool IsRunning => _step != null;

    static TutorialData Progress => BaseUser.Instance.TutorialData;

    public override void Step()
    {
        if (currentTutorialId <= SHOW_ANIM_1 && MapTutorial.IsNull)
            LeaveOff();   // if a step of the prologue is still running, the player has left the battle
        else
            _step?.Watch();
    }

    public bool IsCurrentTutorial(int tutorialId) => IsRunning && tutorialId == currentTutorialId;

    public void ExecuteStepTutorial(int tutorialId)
    {
        _step?.Leave();
        currentTutorialId = tutorialId;
        _step = TutorialFactory.GetTutorial(tutorialId);
        _step?.Execute();
    }

    public void CompleteCurrentTutorial()
    {
        if (_step is not { } done)
            return;

        done.Leave();
        done.Complete();
        if (_step == done)   // unless completing the step has started another one
            GoOn(done);
    }

    /// <summary>Marks the prologue as done, but not the lessons after it.</summary>
    public void ExecuteSkipTutorial()
    {
        LeaveOff();
        Progress.AddFullGroupGamePlayTutorial();
        Progress.AddStackSaveData();
        SocialManager.Instance.analytics.TutorialSkip();
    }

    /// <summary>Stops the current step without marking it as done, for example because the player has left the prologue.</summary>
    public void LeaveOff()
    {
        _step?.Leave();
        _step = null;
    }

    /// <summary>Gives the player the runes that Daena brings. Only once, however often her lesson is played.</summary>
    public void AddRune()
    {
        if (!Progress.Meet(RuneSource))
            return;

        for (var given = 0; given < HerRunes; given++)
            RewardUtils.AddData(new RuneItem(RuneType.Damage, star: 0), isSaveData: true, RuneSource, $"{(int)RuneType.Damage}");
    }

    void GoOn(TutorialBase done)
    {
        _step = null;
        if (!done.EndsChain)
            ExecuteStepTutorial(After(done.tutorialId));
    }

    static int After(int tutorialId) =>
        BaseData.Instance.GetStepTutorialData(tutorialId) is { customizeNextTutorialId: not 0 and var next } ? next : tutorialId + 1;
}
