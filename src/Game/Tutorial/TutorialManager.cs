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

    public bool LetStray() => _step?.LetStray() == true;

    public bool IsCurrentTutorial(int tutorialId) => IsRunning && tutorialId == currentTutorialId;

    /// <summary>Begins that step, or the first after it that the player doesn't know yet.</summary>
    public void ExecuteStepTutorial(int tutorialId)
    {
        _step?.Leave();
        (currentTutorialId, _step) = (tutorialId, TutorialFactory.GetTutorial(tutorialId));
        if (_step?.IsKnown == true)
            GoOn(_step);
        else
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

    /// <summary>
    /// Ends what is under way as if it had been gone through: the prologue, or on the way to the first map all that the menus have to show, with the runes after it.
    /// Nothing that the guide would have given is lost.
    /// </summary>
    public void ExecuteSkipTutorial()
    {
        var group = _step == null ? GROUP_0 : BaseData.Instance.GetStepTutorialData(currentTutorialId)?.groupId ?? GROUP_0;
        int[] skipped = group is GROUP_1 or GROUP_2 ? [GROUP_1, GROUP_2, GROUP_5, GROUP_6] : [group];
        LeaveOff();
        if (skipped.Contains(GROUP_5))
        {
            AddRune();
            Progress.NoteFirst(ItemType.Ruby);   // he would have paid with them
        }
        Array.ForEach(skipped, Progress.AddFullGroupTutorialFollowId);
        Progress.AddStackSaveData();
        SocialManager.Instance.analytics.TutorialSkip();
    }

    /// <summary>What was under way has lost its place, or another profile has come. Nothing of it is noted.</summary>
    public void LeaveOff()
    {
        _step?.Leave();
        _step = null;
    }

    /// <summary>Daena's runes, once, with her words after map 1. Those that a restored profile has already are counted.</summary>
    public void AddRune()
    {
        if (Progress.CheckStepComplete(DIALOG_DAENA_8))
            return;

        var had = BaseUser.Instance.Accessories.RuneData.Runes
            .Where(rune => rune.RuneType == RuneType.Damage)
            .Sum(rune => rune.Star == 0 ? 1 : ConfigStatics.RUNE_MAX_NUMBER_COMPOSE);   // more stars were fused from three
        for (; had < HerRunes; had++)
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
