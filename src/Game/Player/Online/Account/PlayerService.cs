namespace Lampway;

/// <summary>Makes sure that there is an account where one is needed, and that others see the player as he wants to be seen.</summary>
public class PlayerService : Singleton<PlayerService>
{
    static UserTournamentModel Record => FirebaseRDB.Instance.currUserTournament;

    /// <summary>Asks the player to sign in, unless he has. The callback hears whether he is.</summary>
    /// <param name="showPopupError">Tells him that he can't go on if he doesn't.</param>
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
                NativeHelper.Instance.ShowToast(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_SIGNED_IN), isLong: false);   // it leaves alone what he came for, as a name to type
            else if (showPopupError)
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE));
            callback?.Invoke(isSignedIn);
        });
    }

    /// <summary>What the server doesn't take isn't said again with the next news of the player.</summary>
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

    /// <summary>Others learn which language the player speaks now, if they know him at all.</summary>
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

    /// <summary>The name that others know is the player's latest, also if his profile has an older one or missed the last change.</summary>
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

    /// <summary>After a restore.</summary>
    /// <param name="before">The name of the profile that was replaced.</param>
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
