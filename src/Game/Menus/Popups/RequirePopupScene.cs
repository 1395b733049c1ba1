namespace Lampway;

/// <summary>A question to answer with yes or no, and the items that it is about, if any.</summary>
public class RequirePopupScene : AnswerPopup<bool>
{
    const float ItemsHeight = 124;

    public Text lbTitle = null!, lbContent = null!, lbBtnExit = null!, lbBtnOk = null!;
    public ListItemViewUI uiListItemView = null!;
    public Box panel = null!;
    public Button yes = null!;

    /// <summary>`question`: the text key of the question; `yesName`: that of the yes button. Each is used if the opener gives no such text.</summary>
    public string question = null!, yesName = null!;

    float _height;

    public override void Created() => _height = panel.size.Y;

    public override void OnSet(object? data)
    {
        var asked = data as RequirePopupData;
        lbTitle.Say(asked?.title, orKey: LocalizeKey.POPUP_TITLE_REQUIRE);
        lbContent.Say(asked?.details, orKey: question);
        lbBtnExit.Say(asked?.btnExitName, orKey: LocalizeKey.NO_NAME);
        lbBtnOk.Say(asked?.btnOkName, orKey: yesName);

        yes.SetStyle(asked?.isRed == true ? "danger" : "go");

        uiListItemView.SetData(asked?.items, callback: null, canShowPopupInfo: true);
        panel.size = panel.size with { Y = _height + (asked?.items is [_, ..] ? ItemsHeight : 0) };
        Ask(asked?.callback, unanswered: false);
    }

    public void OnClickBtn(bool isOk) => Answer(isOk);
}
