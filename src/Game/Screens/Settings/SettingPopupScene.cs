namespace Lampway;

/// <summary>Not used by the game. A popup with buttons for language, achievements and account, and two for testers that reset gifts.</summary>
[Kept]
public class SettingPopupScene : SceneController
{
    public void OnClickBtnSelectLanguage() => SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_LANGUAGE, SelectLanguageData.Languages());

    public void OnClickShowAchievement() => SocialUtils.OpenAchievements();

    public void OnClickBackupRestoreBtn() => SceneManager.Instance.PopUpOnce(SceneNameConstants.BACKUP_RESTORE_POPUP);

    public void OnClickClearFacebookData()
    {
        var user = BaseUser.Instance;
        user.SocialData.facebook.ClearData();
        user.Daily.Facebook.ClearData();
        user.SocialData.AddStackSaveData();
        user.Daily.AddStackSaveData();
    }

    public void OnClickClearDailyGift()
    {
        var day = BaseUser.Instance.Daily;
        day.Rollup.ClearData();
        day.AddStackSaveData();
    }
}
