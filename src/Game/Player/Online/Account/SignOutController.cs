namespace Lampway;

/// <summary>Signs the player out, or deletes their account. Both reset the profile, so signing out makes a backup first.</summary>
public class SignOutController : Singleton<SignOutController>
{
    const string BackupDescription = "Sign out";

    public void SignOut() => Ask(LocalizeUtils.GetText(LocalizeKey.REQUIRE_LOGOUT), BackUp);

    /// <summary>Deletes the account if the player confirms it.</summary>
    public void DeleteAccount() => AskInRed(LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_DELETE, NamePlate.OrKeeper(BaseUser.Instance.UserInfoData.name)),
        () => Patience.Ask<bool>(FirebaseRDB.Instance.DeleteAccount, none: false, End));

    static void End(bool isDeleted)
    {
        if (isDeleted)
            Leave();
    }

    static void BackUp()
    {
        SocialManager.Instance.Achievements.Follow(keepsProgress: true);   // adds achievements that the sign-in couldn't add without a connection
        Patience.Ask<bool>(answered => FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, BackupDescription, answered), none: false, isSaved =>
        {
            if (isSaved)
                Leave();
            else
                AskToLoseProgress();
        });
    }

    static void AskToLoseProgress() => AskInRed(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_LOSE_PROGRESS), Leave);

    /// <summary>Resets the profile and then signs out. The other way round, a crash in between would leave the progress to the next player.</summary>
    static void Leave()
    {
        SocialManager.Instance.Achievements.Follow(keepsProgress: false);
        BaseUser.BeginAnewForNext();
        Auth.Instance.LogOutUser();
        SceneUtils.GoToTitle();
    }

    /// <summary>Asks the player to confirm something that may lose progress, such as deleting the account. The yes button is red.</summary>
    static void AskInRed(string question, Action then) => Ask(question, then, isRed: true);

    static void Ask(string question, Action then, bool isRed = false) => SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP, new RequirePopupData
    {
        details = question,
        isRed = isRed,
        callback = isYes =>
        {
            if (isYes)
                then();
        },
    });
}
