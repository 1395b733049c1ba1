using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The tournament. Its lessons begin when it can be entered.

public sealed class TutorialStep43() : FocusType(FOCUS_BUTTON_TOURNAMENT)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
    protected override bool IsDone => SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.TOURNAMENT);
    protected override Node? Target => WorldMap?.Doors.tournament.Node;
}

/// <summary>Its screen says where its button to play is, as it opens.</summary>
public sealed class TutorialStep44() : FocusType(FOCUS_BUTTON_START_TOURNAMENT)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
    protected override bool IsDone => !SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.TOURNAMENT);
    protected override Node? Target => ButtonToPlay?.Invoke();

    public Func<Node?>? ButtonToPlay { get; set; }
}

public sealed class TutorialStep45() : DialogType(DIALOG_DAENA_10);
