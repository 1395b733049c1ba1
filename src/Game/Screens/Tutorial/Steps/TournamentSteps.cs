using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The tournament. The way there is shown once there is such a screen, its first battle by that screen itself.

public sealed class TutorialStep45() : DialogType(DIALOG_DAENA_10);

public sealed class TutorialStep43() : PressStep(FOCUS_BUTTON_TOURNAMENT)
{
    protected override Node? Target => WorldMap?.Doors.tournament.Node;
}

public sealed class TutorialStep44() : PressStep(FOCUS_BUTTON_START_TOURNAMENT)
{
    Node? _play;

    protected override Node? Target => _play;

    /// <summary>For the tournament's screen, each time it shows a session that is under way: points at its button to play, if the player is new there.</summary>
    public static void BeginAt(Node play)
    {
        if (Manager.IsRunning || Progress.CheckCompleteGroupTutorial(GROUP_4) || BaseUser.Instance.InfoData.CheckUnlockMap(ConfigStatics.STAGE_UNLOCK_TOURNAMENT + 1))
            return;

        ((TutorialStep44)TutorialFactory.GetTutorial(FOCUS_BUTTON_START_TOURNAMENT)!)._play = play;
        Manager.ExecuteStepTutorial(FOCUS_BUTTON_START_TOURNAMENT);
    }
}

/// <summary>Has a button pressed once, and with that its lesson is over: the server may refuse what the button leads to, and nobody is kept here for that.</summary>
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
