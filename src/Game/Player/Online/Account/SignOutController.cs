namespace Lampway;

/// <summary>Leads the player out of his account. The progress here goes with him, so it is backed up first.</summary>
public class SignOutController : Singleton<SignOutController>
{
    const string BackupDescription = "Sign out";

    public void SignOut() => Ask(LocalizeUtils.GetText(LocalizeKey.REQUIRE_LOGOUT), BackUp);

    /// <summary>The question says whose it is.</summary>
    public void DeleteAccount() => AskInRed(LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_DELETE, NamePlate.OrKeeper(BaseUser.Instance.UserInfoData.name)),
        () => Patience.Ask<bool>(FirebaseRDB.Instance.DeleteAccount, none: false, End));

    static void End(bool isDeleted)
    {
        if (isDeleted)
            Leave();
    }

    static void BackUp()
    {
        SocialManager.Instance.Achievements.Follow(keepsProgress: true);   // if the line was down when he came, they are still the device's
        Patience.Ask<bool>(answered => FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, BackupDescription, answered), none: false, isSaved =>
        {
            if (isSaved)
                Leave();
            else
                AskToLoseProgress();
        });
    }

    static void AskToLoseProgress() => AskInRed(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_LOSE_PROGRESS), Leave);

    /// <summary>The progress first: if the game ended in between, it would be left to whoever signs in next.</summary>
    static void Leave()
    {
        SocialManager.Instance.Achievements.Follow(keepsProgress: false);
        BaseUser.BeginAnewForNext();
        Auth.Instance.LogOutUser();
        SceneUtils.GoToTitle();
    }

    /// <summary>Where nothing keeps what is here.</summary>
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
