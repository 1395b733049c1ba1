using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>Leads through the guide: it watches the step that is under way, and has the next one begin when that is done.</summary>
public class TutorialManager : SingletonMonoDontDestroy<TutorialManager>
{
    const string RuneSource = "first_tutorial";
    const int HerRunes = 3;

    TutorialBase? _step;

    /// <summary>The last one that began.</summary>
    public int currentTutorialId { get; private set; }

    /// <summary>Something is being shown, or waited for.</summary>
    public bool IsRunning => _step != null;

    static TutorialData Progress => BaseUser.Instance.TutorialData;

    public override void Step()
    {
        if (currentTutorialId <= SHOW_ANIM_1 && MapTutorial.IsNull)
            LeaveOff();   // the battle of the prologue was left in the middle of a lesson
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
        if (_step == done)   // it may have led elsewhere
            GoOn(done);
    }

    /// <summary>The prologue counts as gone through. What comes after it is told all the same.</summary>
    public void ExecuteSkipTutorial()
    {
        LeaveOff();
        Progress.AddFullGroupGamePlayTutorial();
        Progress.AddStackSaveData();
        SocialManager.Instance.analytics.TutorialSkip();
    }

    /// <summary>What was under way has lost its place, or another profile has come. Nothing of it is noted.</summary>
    public void LeaveOff()
    {
        _step?.Leave();
        _step = null;
    }

    /// <summary>Daena's runes, beside the player's own. She brings them once, however often she is heard.</summary>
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
