namespace Lampway;

/// <summary>Makes sure that the player is signed in with the platform on which the game runs. Their account is another matter.</summary>
public class LoginController : Singleton<LoginController>
{
    static PlatformLogin Provider => SocialManager.Instance.Logins;

    /// <summary>Calls back once the player is signed in with the platform. Asks them first, and doesn't call back if they decline.</summary>
    public void Login(Action callback)
    {
        if (Provider.IsAuthenticated())
            callback();
        else
            ShowRequestLoginConfirm(callback);
    }

    static void ShowRequestLoginConfirm(Action callback) =>
        PopUpUtils.ShowRequirePopup(LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_LOGIN, Provider.GetLoginProviderString()), isYes =>
        {
            if (isYes)
                Patience.Ask<bool>(Provider.Login, none: false, isSignedIn => OnLoginCallback(isSignedIn, callback));
        });

    static void OnLoginCallback(bool isSignedIn, Action callback)
    {
        if (isSignedIn)
            callback();
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE));
    }
}
