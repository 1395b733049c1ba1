namespace Lampway;

/// <summary>Asks the player to sign in where an account is needed, and tells others the player's name, country and language.</summary>
public class PlayerService : Singleton<PlayerService>
{
    static UserTournamentModel Record => FirebaseRDB.Instance.currUserTournament;

    /// <summary>Asks the player to sign in, if they aren't signed in yet. The callback gets true if they are now.</summary>
    /// <param name="showPopupError">If true, a player who declines is told that they can't continue.</param>
    public void CheckShowPopupLogin(Action<bool>? callback, bool showPopupError)
    {
        if (Auth.IsUserLoggedIn)
        {
            callback?.Invoke(true);
            return;
        }

        PopUpUtils.ShowRequirePopupLogin(isSignedIn =>
        {
            if (isSignedIn)
                NativeHelper.Instance.ShowToast(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_SIGNED_IN), isLong: false);   // a popup would cover the player's task
            else if (showPopupError)
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE));
            callback?.Invoke(isSignedIn);
        });
    }

    /// <summary>Publishes the player's name, country and language. If the server refuses them, the old ones return.</summary>
    public void UpdateUserInfo(string name, string country, string language, Action<bool>? callback = null)
    {
        var before = (Record.userName, Record.country, Record.language);
        Record.userName = name;
        Record.country = country;
        Record.language = language;
        FirebaseRDB.Instance.UpdateUserData(isWritten =>
        {
            if (!isWritten)
                (Record.userName, Record.country, Record.language) = before;
            callback?.Invoke(isWritten);
        });
    }

    /// <summary>Publishes the language that the player has changed to. Does nothing if the server doesn't know the player yet.</summary>
    public void UpdateUserInfoFromLanguage(string languageCurrent)
    {
        var user = BaseUser.Instance.UserInfoData;
        if (user is { name: "" } or { country: null or "" } or { language: null or "" } or { token_id: "" }
            || user.language == languageCurrent || languageCurrent.Length != ConfigStatics.COUNTRY_CODE_LENGTH)
            return;

        user.language = languageCurrent;
        user.AddStackSaveData();
        UpdateUserInfo(user.name, user.country!, languageCurrent);
    }

    /// <summary>Replaces name and country in the profile by the public ones, because these are always the latest.</summary>
    public void TakeOverName()
    {
        var user = BaseUser.Instance.UserInfoData;
        if (Record.userName == "" || (user.name, user.country) == (Record.userName, Record.country))
            return;

        user.name = Record.userName;
        user.country = Record.country;
        user.AddStackSaveData();
        EventManager.OnUserInfoChange?.Invoke();
    }

    /// <summary>Called after a restore: makes the name in the profile and the public one agree.</summary>
    /// <param name="before">The name in the profile that was replaced.</param>
    public void SettleName(string before)
    {
        var user = BaseUser.Instance.UserInfoData;
        if (Record.userName != "")
        {
            TakeOverName();
        }
        else if (user.name != before && !string.IsNullOrWhiteSpace(user.name))
        {
            user.AutoSetData();
            UpdateUserInfo(user.name, user.country!, user.language!);
        }
    }
}
