namespace Lampway;

/// <summary>A question to answer with yes or no.</summary>
public class RequirePopupScene : AnswerPopup<bool>
{
    public Text lbTitle = null!, lbContent = null!, lbBtnExit = null!, lbBtnOk = null!;

    /// <summary>The key of what it asks if the opener doesn't say.</summary>
    public string question = null!;

    public override void OnSet(object? data)
    {
        var asked = data as RequirePopupData;
        lbTitle.Say(asked?.title, orKey: LocalizeKey.POPUP_TITLE_REQUIRE);
        lbContent.Say(asked?.details, orKey: question);
        lbBtnExit.Say(asked?.btnExitName, orKey: LocalizeKey.NO_NAME);
        lbBtnOk.Say(asked?.btnOkName, orKey: LocalizeKey.YES_NAME);
        Ask(asked?.callback, unanswered: false);
    }

    public void OnClickBtn(bool isOk) => Answer(isOk);
}
