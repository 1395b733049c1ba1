using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The steps about the tournament. The world map starts those that lead there, and the tournament's screen the one for the first battle.

public sealed class TutorialStep45() : DialogType(DIALOG_DAENA_10);

public sealed class TutorialStep43() : PressStep(FOCUS_BUTTON_TOURNAMENT)
{
    protected override Node? Target => WorldMap?.Doors.tournament.Node;
}

public sealed class TutorialStep44() : PressStep(FOCUS_BUTTON_START_TOURNAMENT)
{
    Node? _play;

    protected override Node? Target => _play;

    /// <summary>Points at the play button of the tournament's screen, if this lesson is due and no other step is running.</summary>
    public static void BeginAt(Node play)
    {
        if (Manager.IsRunning || Progress.CheckCompleteGroupTutorial(GROUP_4) || BaseUser.Instance.InfoData.CheckUnlockMap(ConfigStatics.STAGE_UNLOCK_TOURNAMENT + 1))
            return;

        ((TutorialStep44)TutorialFactory.GetTutorial(FOCUS_BUTTON_START_TOURNAMENT)!)._play = play;
        Manager.ExecuteStepTutorial(FOCUS_BUTTON_START_TOURNAMENT);
    }
}

/// <summary>Asks the player to click a button, which completes the lesson, even if the server then refuses what the button opens.</summary>
public abstract class PressStep(int tutorialId) : FocusType(tutorialId)
{
    Button? _button;
    bool _isPressed;

    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
    protected override bool IsDone => _isPressed;

    public override void Execute()
    {
        base.Execute();
        _isPressed = false;
    }

    public override void Watch()
    {
        if (_button == null)
        {
            _button = Target?.Get<Button>();
            _button?.onClick += NotePress;
        }
        base.Watch();
    }

    public override void Leave()
    {
        _button?.onClick -= NotePress;
        _button = null;
        base.Leave();
    }

    void NotePress() => _isPressed = true;
}
