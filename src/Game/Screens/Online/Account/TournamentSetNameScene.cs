/*
 * Lets the player edit a name and country, and changes the profile only once the server has
 * accepted them. Confirming first checks the connection and the sign-in, then the name, and then
 * publishes. The chosen country waits in a field until then, so closing the popup early leaves the
 * profile as it was.
 */
namespace Lampway;

/// <summary>For the opener of a <see cref="TournamentSetNameScene"/>. The callback gets true if the player has chosen a name, else false.</summary>
public record TournamentSetNameData(Action<bool>? callback);

/// <summary>Asks the player for their name, and for the country whose flag stands beside it.</summary>
public class TournamentSetNameScene : AnswerPopup<bool>
{
    public TextInput inputField = null!;
    public Image countryCodeImg = null!;

    string _country = "";

    static UserInfo Record => BaseUser.Instance.UserInfoData;

    public override void OnSet(object? data)
    {
        inputField.text = NamePlate.Clean(Record.name);
        // Goes through the picker's handler so that the flag and the country to publish agree,
        // even if the player never opens the picker.
        HandleOnSelectCountryCode(string.IsNullOrEmpty(Record.country) ? SocialManager.Instance.countryCode : Record.country);
        Ask((data as TournamentSetNameData)?.callback, unanswered: false);
    }

    public void OnClickBtnLanguage() =>
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_COUNTRY, SelectLanguageData.Countries(HandleOnSelectCountryCode));

    public void OnClickBtn()
    {
        if (!GlobalFunction.IsConnect(showNotify: true))
            return;

        // Read before the call, because the callback may run after a sign-in and could no longer
        // tell that this click led to it.
        var wasSignedIn = Auth.IsUserLoggedIn;
        PlayerService.Instance.CheckShowPopupLogin(isSignedIn =>
        {
            if (!wasSignedIn && (RestoreController.Instance.IsUnderWay || Auth.Instance.CurrentUser is { DisplayName: not "" }))
                Close();   // the account already has a name, or a backup may still replace the profile
            else
                HandleUpdateNameScene(isSignedIn);
        }, showPopupError: true);
    }

    void HandleOnSelectCountryCode(string code)
    {
        _country = code;
        countryCodeImg.ShowFlag(code);
    }

    void HandleUpdateNameScene(bool isSignedIn)
    {
        if (!isSignedIn)
            return;

        const int Least = ConfigStatics.TOURNAMENT_NAME_MIN_LENGTH, Most = ConfigStatics.TOURNAMENT_NAME_MAX_LENGTH;
        var name = NamePlate.Clean(inputField.text);
        // Looks for angle brackets in the typed text, not in the cleaned name, so "<Mira>" is
        // refused whatever the cleaning does.
        if (inputField.label.HasMissingLetters || inputField.text.AsSpan().ContainsAny('<', '>'))
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.NAME_NOT_USABLE));
        else if (NamePlate.LettersOf(name) is < Least or > Most)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_INPUT_LENGTH, Least, Most));
        else
            Publish(name, _country, BaseUser.Instance.SettingData.Language.ToString());
    }

    void Publish(string name, string country, string language) =>
        Patience.Ask<bool>(answered => PlayerService.Instance.UpdateUserInfo(name, country, language, isPublished =>
        {
            // Each branch has to call answered. Success depends on UpdateUserInfo alone, as the
            // result of the second update is ignored.
            if (isPublished)
                FirebaseRDB.Instance.UpdateInfoAllResult(_ => answered(true));   // if this fails, leaderboards go on showing the old name for a while
            else
                answered(false);
        }), none: false, isPublished =>
        {
            if (!isPublished)
            {
                SceneManager.Instance.Close(this, PopUpUtils.ShowNotifyError);
                return;
            }

            // The fields are set before the event, because listeners such as the account screen
            // read the name and country back from this record.
            Record.name = name;
            Record.country = country;
            Record.language = language;
            Record.AddStackSaveData();
            EventManager.OnUserInfoChange?.Invoke();
            BaseUser.Instance.AutoSaveToCloud("[Account] Another name");
            Answer(true);
        });
}
