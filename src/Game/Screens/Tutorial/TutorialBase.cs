namespace Lampway;

/// <summary>One step of the tutorial: somebody speaks, a hand points at something, or a scene is played.</summary>
public abstract class TutorialBase(int tutorialId)
{
    double _looksUntil;

    public int tutorialId { get; } = tutorialId;

    /// <summary>True if no other step follows this one by itself. The prologue's story or a screen then starts the next one when it is due.</summary>
    public virtual bool EndsChain => false;

    /// <summary>True if the whole lesson counts as learned once this step is done.</summary>
    public virtual bool ClosesGroup => false;

    /// <summary>Seconds before the step shows anything, so that the player can look at what they just did. Clicks are blocked meanwhile.</summary>
    protected virtual float SecondsToLook => 0;

    protected bool IsLooking => Now < _looksUntil;

    protected static double Now => World.Current.Clock.RealNow;
    protected static TutorialManager Manager => TutorialManager.Instance;
    protected static TutorialUi? Ui => SceneManager.Instance.TutorialUi;
    protected static TutorialData Progress => BaseUser.Instance.TutorialData;
    protected StepTutorialData? Data => field ??= BaseData.Instance.GetStepTutorialData(tutorialId);

    public virtual void Execute()
    {
        Log.Info($"TUTORIAL EXECUTE {tutorialId}");
        _looksUntil = Now + SecondsToLook;
    }

    /// <summary>Updates the step, which may complete it. Called in every tick while it is running.</summary>
    public virtual void Watch() { }

    /// <summary>Called when the step ends, whether or not it is done. Hides its speech or hand.</summary>
    public virtual void Leave() { }

    /// <summary>Saves that the step is done.</summary>
    public virtual void Complete()
    {
        Log.Info($"TUTORIAL COMPLETE {tutorialId}");
        Progress.AddCompletedGroupId(tutorialId);
        if (ClosesGroup && Data is { } step)
            Progress.AddFullGroupTutorialFollowId(step.groupId);
        Progress.AddStackSaveData();
        SocialManager.Instance.analytics.TutorialStep(tutorialId);
    }
}

/// <summary>A step in which somebody speaks, until the player clicks on.</summary>
public abstract class DialogType(int tutorialId) : TutorialBase(tutorialId)
{
    bool _isSaid;

    public override void Execute()
    {
        base.Execute();
        _isSaid = false;
        Watch();
    }

    public override void Watch()
    {
        if (_isSaid)
            return;

        Ui?.blockRegion.Active = IsLooking;
        if (IsLooking)
            return;

        _isSaid = true;
        if (Data is { } speech)
            Ui?.DialogUi.ShowDialog(speech.speakerId, speech.dialog);
    }

    public override void Leave()
    {
        Ui?.blockRegion.Active = false;
        Ui?.DialogUi.HideDialog();
    }
}

/// <summary>
/// A step in which a hand points at the one thing that the player should click. It is over as soon as its goal is reached, in whatever way. So a
/// lesson that starts again can pass over what the player has already done.
/// </summary>
public abstract class FocusType(int tutorialId) : TutorialBase(tutorialId)
{
    /// <summary>How long the target may be missing before the step counts as done. Otherwise the player might be stuck.</summary>
    const float PatienceSeconds = 3;

    double _lastSeen;

    protected abstract bool IsDone { get; }

    /// <summary>The widget to click now. Null while it isn't there, and for a place in the battle, which has none.</summary>
    protected virtual Node? Target => null;

    /// <summary>The area to click, in screen units. Null while the widget is missing or inactive. Overridden for places in the battle.</summary>
    protected virtual Rect? Area => FindingObjects.AreaOf(Target);

    /// <summary>The key of the text beside the hand, without "tutorial/".</summary>
    protected virtual string Hint => Data?.dialog ?? "";

    public override void Execute()
    {
        base.Execute();
        _lastSeen = Now + SecondsToLook;
        Ui?.blockRegion.Active = true;   // also in the tick before the hand appears, or a double click could hit something else
    }

    public override void Watch()
    {
        if (IsDone)
        {
            Manager.CompleteCurrentTutorial();
            return;
        }

        Ui?.blockRegion.Active = IsLooking;
        if (IsLooking)
        {
            Ui?.RiseAbove(Target);
            return;
        }

        var area = SceneManager.Instance.IsBusy ? null : Area;
        if (area is { } place)
            Ui?.FocusUi.ShowFocus(place, Hint, Target);
        else
            Ui?.FocusUi.HideFocus();

        if (area != null || SceneManager.Instance.IsBusy)
            _lastSeen = Now;
        else if (Now - _lastSeen > PatienceSeconds)
            Manager.CompleteCurrentTutorial();
    }

    public override void Leave()
    {
        Ui?.blockRegion.Active = false;
        Ui?.FocusUi.HideFocus();
    }
}

/// <summary>A step that plays a scene, until it ends or is skipped.</summary>
public abstract class CutsceneType(int tutorialId) : TutorialBase(tutorialId)
{
    protected abstract Node SceneOf(MapTutorial story);

    public override void Execute()
    {
        base.Execute();
        MapTutorial.Instance.Play(SceneOf(MapTutorial.Instance));
    }

    public override void Watch()
    {
        if (!MapTutorial.Instance.IsPlaying)
            Manager.CompleteCurrentTutorial();
    }
}
