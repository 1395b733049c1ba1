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
    public Node skipAllBtn = null!;

    /// <summary>Somebody speaks, or the hand points.</summary>
    public bool IsInTutorial() => DialogUi.IsShowing || FocusUi.IsShowing;

    public override void Step() => skipAllBtn.Active = IsInTutorial() && GameRemoteConfig.IsOn(SkipSwitch);

    /// <param name="widget">None for what the battle or a main screen shows.</param>
    public void RiseAbove(Node? widget)
    {
        var order = 0;
        for (var node = widget; node != null; node = node.Parent)
            order = node.Get<Canvas>()?.order ?? order;
        canvas.order = order / SceneManager.DEPTH_DISTANCE * SceneManager.DEPTH_DISTANCE + TopPlace;
    }

    public void SkipAllButtonClick() => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText("tutorial/tutorial_skip_notify"), isYes =>
    {
        if (isYes)
            Skip();
    });

    static void Skip()
    {
        TutorialManager.Instance.ExecuteSkipTutorial();
        if (SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            SceneManager.Instance.GoHome();
    }
}
