namespace Lampway;

/// <summary>Asks the player to sign in, and closes once they have. Without a connection, its button only tells them to connect.</summary>
public class RequirePopupLoginScene : AnswerPopup<bool>
{
    public override void OnSet(object? data) => Ask((data as RequirePopLoginData)?.callbackLogin, unanswered: false);

    public override void Activated() => EventManager.OnUserInfoChange += OnSignedIn;

    public override void Deactivated()
    {
        EventManager.OnUserInfoChange -= OnSignedIn;
        base.Deactivated();
    }

    public void LoginGG()
    {
        if (GlobalFunction.IsConnect(showNotify: true))
            Auth.Instance.SignInGoogle(RestoreController.Instance.OfferBackup);
    }

    void OnSignedIn()
    {
        if (Auth.IsUserLoggedIn)
            Answer(true);
    }
}
