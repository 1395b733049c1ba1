namespace Lampway;

/// <summary>The box in which somebody speaks. The first press shows all of it at once, the next goes on.</summary>
public class DialogUi : Component
{
    const float TypingSeconds = 1;
    const string Boss = "enemies/embral";

    public Node dialogElement = null!;
    public Text heroTitleTxt = null!, dialogTxt = null!;

    /// <summary>The speaker as he stands and moves.</summary>
    public Puppet figure = null!;

    Tween _typing;

    public bool IsShowing => dialogElement.Active;

    /// <param name="heroId">Below 0 it is the dragon.</param>
    /// <param name="dialog">The key of the speech, after "tutorial/".</param>
    public void ShowDialog(int heroId, string dialog)
    {
        SceneManager.Instance.TutorialUi?.RiseAbove(null);
        dialogElement.Active = true;
        heroTitleTxt.text = heroId < 0 ? LocalizeUtils.GetText("tutorial/name_boss") : LocalizeUtils.GetHeroName(heroId);
        figure.skin = heroId < 0 ? Boss : BaseData.Instance.HomeData.GetSplashArt(heroId)!.GetAsset(0)!;
        figure.Play(AnimationConstants.IDLE_NAME, loop: true);
        dialogTxt.text = LocalizeUtils.GetText(LocalizeKey.TUTORIAL_DIALOG + dialog);
        _typing = dialogTxt.TypeText(TypingSeconds).RealTime();
    }

    public void HideDialog() => dialogElement.Active = false;

    public void OnNextBtnClick()
    {
        if (_typing.IsRunning)
            dialogTxt.TypeText(0).RealTime();
        else
            TutorialManager.Instance.CompleteCurrentTutorial();
    }
}
