namespace Lampway;

/// <summary>One step of the guide: it shows something, and is over when the player has answered.</summary>
public abstract class TutorialBase(int tutorialId)
{
    double _looksUntil;

    public int tutorialId { get; } = tutorialId;

    /// <summary>What comes next waits until something else calls for it.</summary>
    public virtual bool EndsChain => false;

    /// <summary>With it the whole lesson counts as learned.</summary>
    public virtual bool ClosesGroup => false;

    /// <summary>So long the player may look at what he has just brought about, before it shows anything. Whatever he presses meanwhile is caught.</summary>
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

    /// <summary>In every tick while it is under way.</summary>
    public virtual void Watch() { }

    /// <summary>It is over, or was skipped: what it shows goes.</summary>
    public virtual void Leave() { }

    /// <summary>Notes that it is done.</summary>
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

/// <summary>Somebody speaks, until the player has read it.</summary>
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
/// A hand points at one thing, and nothing else can be pressed. It is over as soon as what it asks for has come about, by whatever way.
/// So a game that begins again in the middle finds its place by itself.
/// </summary>
public abstract class FocusType(int tutorialId) : TutorialBase(tutorialId)
{
    /// <summary>For a thing that doesn't come. Then the step counts as done, and nobody waits for ever.</summary>
    const float PatienceSeconds = 3;

    double _lastSeen;

    protected abstract bool IsDone { get; }

    /// <summary>The widget to press now; null while it isn't there.</summary>
    protected virtual Node? Target => null;

    /// <summary>The same on the screen. A place of the battle has no widget.</summary>
    protected virtual Rect? Area => FindingObjects.AreaOf(Target);

    /// <summary>The text beside the hand, after "tutorial/".</summary>
    protected virtual string Hint => Data?.dialog ?? "";

    public override void Execute()
    {
        base.Execute();
        _lastSeen = Now + SecondsToLook;
        Ui?.blockRegion.Active = true;   // also in the tick before the hand comes: a double click would slip through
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

/// <summary>A scene is played, until it ends or is skipped.</summary>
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
