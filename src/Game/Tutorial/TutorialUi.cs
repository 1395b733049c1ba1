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

    public Node skipAllBtn = null!;
    public Text skipped = null!;

    /// <summary>Where the way out is while somebody speaks, and while the hand points: the first of these that is free.</summary>
    public Box skipFromSpeech = null!;
    public List<Box> skipFromHand = [];

    static bool IsPrologue => SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY);

    /// <summary>Somebody speaks, or the hand points or is about to.</summary>
    public bool IsInTutorial() => DialogUi.IsShowing || FocusUi.IsShowing || blockRegion.Active;

    public override void Step()
    {
        var isOffered = !DialogUi.IsOfScene && IsInTutorial() && GameRemoteConfig.IsOn(SkipSwitch);
        if (isOffered)
            skipAllBtn.Get<Box>()!.offset = PlaceToSkip().WorldArea.Centre;
        if (isOffered && !skipAllBtn.Active)
            skipped.key = IsPrologue ? "tutorial/skip_prologue" : LocalizeKey.SKIP_TUTORIAL_NAME;
        skipAllBtn.Active = isOffered;
    }

    /// <param name="widget">None for what the battle or a main screen shows.</param>
    public void RiseAbove(Node? widget)
    {
        var order = 0;
        for (var node = widget; node != null; node = node.Parent)
            order = node.Get<Canvas>()?.order ?? order;
        canvas.order = order / SceneManager.DEPTH_DISTANCE * SceneManager.DEPTH_DISTANCE + TopPlace;
    }

    public void SkipAllButtonClick() =>
        PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(IsPrologue ? "tutorial/skip_prologue_notify" : LocalizeKey.TUTORIAL_REQUIRE_SKIP), isYes =>
        {
            if (isYes)
                Skip();
        });

    static void Skip()
    {
        TutorialManager.Instance.ExecuteSkipTutorial();
        if (IsPrologue)
        {
            SceneManager.Instance.GoHome();
        }
        else if (FindingObjects.WorldMap is { } map)
        {
            map.UpdateBadge();          // the runes have come
            map.arrival.ArriveAnew();   // what has waited for the guide may open
        }
    }

    Box PlaceToSkip()
    {
        if (DialogUi.IsShowing)
            return skipFromSpeech;

        foreach (var place in skipFromHand)
        {
            if (!FocusUi.Covers(place.WorldArea))
                return place;
        }
        return skipFromHand[0];
    }
}
