namespace Lampway;

/// <summary>All that the guide shows. It lies above the screen that it is about, and below whatever opens in front of that.</summary>
public class TutorialUi : Component
{
    /// <summary>The server may take the way out away.</summary>
    const string SkipSwitch = "gameplay_skip_tut";

    /// <summary>Of the ten places that a popup and its shield have, the highest.</summary>
    const int TopPlace = SceneManager.DEPTH_DISTANCE - 1;

    public Canvas canvas = null!;
    [Authored] public DialogUi DialogUi = null!;
    [Authored] public FocusUi FocusUi = null!;

    /// <summary>Quietly catches every press, while nothing is shown that could.</summary>
    public Node blockRegion = null!;

    /// <summary>The way out of the prologue, as long as that is told.</summary>
    public Node skipAllBtn = null!;

    /// <summary>With nothing in front of it.</summary>
    static bool IsPrologue => StartGameData.IsStory && !MapTutorial.IsNull
        && SceneManager.Instance is { IsBusy: false } scenes && scenes.GetCurrentScreen() == SceneNameConstants.GAME_PLAY;

    /// <summary>Somebody speaks, or the hand points or is about to.</summary>
    public bool IsInTutorial() => DialogUi.IsShowing || FocusUi.IsShowing || blockRegion.Active;

    public override void Step() => skipAllBtn.Active = IsPrologue && GameRemoteConfig.IsOn(SkipSwitch);

    /// <param name="widget">None for what the battle or a main screen shows.</param>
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
