namespace Lampway;

/// <summary>Everything that the tutorial shows. Lies above the screen or popup that it is about, and below any that open later.</summary>
public class TutorialUi : Component
{
    /// <summary>The server's setting that can hide the button to skip the prologue.</summary>
    const string SkipSwitch = "gameplay_skip_tut";

    /// <summary>The highest of the ten layers that belong to a popup.</summary>
    const int TopPlace = SceneManager.DEPTH_DISTANCE - 1;

    public Canvas canvas = null!;
    [Authored] public DialogUi DialogUi = null!;
    [Authored] public FocusUi FocusUi = null!;

    /// <summary>Blocks all clicks while the tutorial shows nothing else that does.</summary>
    public Node blockRegion = null!;

    /// <summary>The button to skip the prologue, which is only visible then.</summary>
    public Node skipAllBtn = null!;

    /// <summary>True if the prologue is running, with nothing in front of it.</summary>
    static bool IsPrologue => StartGameData.IsStory && !MapTutorial.IsNull
        && SceneManager.Instance is { IsBusy: false } scenes && scenes.GetCurrentScreen() == SceneNameConstants.GAME_PLAY;

    /// <summary>True if somebody speaks, or if the hand points at something or is about to.</summary>
    public bool IsInTutorial() => DialogUi.IsShowing || FocusUi.IsShowing || blockRegion.Active;

    public override void Step() => skipAllBtn.Active = IsPrologue && GameRemoteConfig.IsOn(SkipSwitch);

    /// <param name="widget">A widget of the popup that the tutorial is about. Null for the battle or a main screen.</param>
    public void RiseAbove(Node? widget)
    {
        var order = 0;
        for (var node = widget; node != null; node = node.Parent)
            order = node.Get<Canvas>()?.order ?? order;
        canvas.order = order / SceneManager.DEPTH_DISTANCE * SceneManager.DEPTH_DISTANCE + TopPlace;
    }

    public void SkipAllButtonClick() =>
        PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.TUTORIAL_REQUIRE_SKIP), isYes =>
        {
            if (isYes)
                Skip();
        });

    static void Skip()
    {
        TutorialManager.Instance.ExecuteSkipTutorial();
        SceneManager.Instance.GoHome();
    }
}
