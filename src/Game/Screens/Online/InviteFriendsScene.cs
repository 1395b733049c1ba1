namespace Lampway;

/// <summary>An invitation to send. The callback gets the number of friends, which is 0 if the player declines.</summary>
public record InviteFriendsData(string Title, string Message, Action<int> Callback);

/// <summary>Shows an invitation, and asks to how many friends it should go.</summary>
public class InviteFriendsScene : AnswerPopup<int>
{
    public Text title = null!, words = null!, number = null!;
    public Button fewer = null!;

    int _friends;

    public override object? Sample => new InviteFriendsData(
        LocalizeUtils.GetText(LocalizeKey.INVITE_DIALOG_TITLE), LocalizeUtils.GetText(LocalizeKey.INVITE_DIALOG_MESSAGE), Callback: _ => { });

    public override void OnSet(object? data)
    {
        var invitation = (InviteFriendsData)data!;
        title.text = invitation.Title;
        words.text = LocalizeUtils.GetFormattedText("friends/invite_question", invitation.Message);
        Choose(1);
        Ask(invitation.Callback, unanswered: 0);
    }

    public void OnClickOther(int step) => Choose(_friends + step);

    public void OnClickInvite() => Answer(_friends);

    void Choose(int friends)
    {
        _friends = Math.Max(friends, 1);
        number.text = LocalizeUtils.GetFormattedText("friends/how_many", _friends);
        SceneUtils.SetStateButton(fewer, _friends > 1);
    }
}
