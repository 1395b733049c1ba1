namespace Lampway;

/// <summary>The tutorial's speeches and its pointing hand. They lie above the screen or popup that they are about, and below later popups.</summary>
public class TutorialUi : Component
{
    /// <summary>The name of the server's setting that lets players skip the prologue.</summary>
    const string SkipSwitch = "gameplay_skip_tut";

    /// <summary>Where the tutorial lies above a popup: on the highest of the popup's ten layers, counted from 0.</summary>
    const int TopPlace = SceneManager.DEPTH_DISTANCE - 1;

    public Canvas canvas = null!;
    [Authored] public DialogUi DialogUi = null!;
    [Authored] public FocusUi FocusUi = null!;

    /// <summary>Keeps clicks from the game shortly before a speech or the hand appears.</summary>
    public Node blockRegion = null!;

    /// <summary>The button that skips the prologue. Only shown while that is played.</summary>
    public Node skipAllBtn = null!;

    /// <summary>True if the prologue is running, with nothing in front of it.</summary>
    static bool IsPrologue => StartGameData.IsStory && !MapTutorial.IsNull
        && SceneManager.Instance is { IsBusy: false } scenes && scenes.GetCurrentScreen() == SceneNameConstants.GAME_PLAY;

    /// <summary>True while somebody speaks, the hand points at something, or clicks are blocked because that is about to happen.</summary>
    public bool IsInTutorial() => DialogUi.IsShowing || FocusUi.IsShowing || blockRegion.Active;

    public override void Step() => skipAllBtn.Active = IsPrologue && GameRemoteConfig.IsOn(SkipSwitch);

    /// <summary>Puts the tutorial just above the popup that contains a widget or, if none does, above the screens and below all popups.</summary>
    /// <param name="widget">What the tutorial is about. Null for something without a widget, such as a place in the battle.</param>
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
