namespace Lampway;

/// <summary>Asks the player to sign in, and closes once they have.</summary>
public class RequirePopupLoginScene : AnswerPopup<bool>
{
    /// <summary>Other ways to sign in, for testers.</summary>
    public Node testButtons = null!;

    public override void OnSet(object? data)
    {
        testButtons.Active = LockScene.Instance.IsTest;
        Ask((data as RequirePopLoginData)?.callbackLogin, unanswered: false);
    }

    public override void Activated() => EventManager.OnUserInfoChange += OnSignedIn;

    public override void Deactivated()
    {
        EventManager.OnUserInfoChange -= OnSignedIn;
        base.Deactivated();
    }

    public void LoginGG() => IfOnline(Auth.Instance.SignInGoogle);
    public void LoginFB() => IfOnline(Auth.Instance.SignInFacebook);
    public void LoginAnonymous() => IfOnline(Auth.Instance.SignInAnoymous);
    public void LoginEmailPW() => IfOnline(Auth.Instance.SIgnInEmailPw, showNotify: false);

    void OnSignedIn()
    {
        if (Auth.IsUserLoggedIn)
            Answer(true);
    }

    static void IfOnline(Action<Action<ReplyStatus>?> signIn, bool showNotify = true)
    {
        if (GlobalFunction.IsConnect(showNotify))
            signIn(RestoreController.Instance.OfferBackup);
    }
}
