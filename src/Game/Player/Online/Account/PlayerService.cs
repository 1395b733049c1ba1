namespace Lampway;

/// <summary>Asks the player to sign in where an account is needed, and sends their name, country and language to the server.</summary>
public class PlayerService : Singleton<PlayerService>
{
    static UserTournamentModel Record => FirebaseRDB.Instance.currUserTournament;

    /// <summary>Asks the player to sign in, if they aren't signed in yet. The callback gets true if they are now.</summary>
    /// <param name="showPopupError">If true, a player who then isn't signed in is told so.</param>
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

    /// <summary>Sends the player's name, country and language to the server. If that fails, the copy of their record keeps the old ones.</summary>
    /// <param name="callback">Gets true if the server has them now.</param>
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

    /// <summary>Tells the server the language that the player has changed to. Does nothing if they aren't signed in or have no name yet.</summary>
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

    /// <summary>Replaces the profile's name and country by the server's. Does nothing if the server has no name.</summary>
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

    /// <summary>Called after a restore. The profile gets the server's name or, if there is none, the server gets the restored one.</summary>
    /// <param name="before">The name in the profile before the restore. If the restored one is the same, it isn't sent.</param>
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
