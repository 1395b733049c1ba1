namespace Lampway;

/// <summary>Shows who is playing, and lets them restore a backup or change their name. When it opens, it offers to sign in with the platform.</summary>
public class RestorePopupScene : SceneController
{
    public Text tournamentRankText = null!, heroQuantityText = null!, userNameText = null!;
    public Image countryImage = null!;

    static UserInfo Record => BaseUser.Instance.UserInfoData;

    /// <summary>Prepares the showroom's example: the player is already signed in with the platform.</summary>
    public override object? Sample
    {
        get
        {
            SocialManager.Instance.Logins.Login(null);
            return null;
        }
    }

    public override void Activated() => EventManager.OnUserInfoChange += LoadUI;

    public override void Deactivated() => EventManager.OnUserInfoChange -= LoadUI;

    public override void OnSet(object? data) => LoadUI();

    public override void OnShow() => LoginController.Instance.Login(LoadUI);

    public void OnRestoreButtonClick() => BackupRestorePopupScene.IfSignedIn(() => RestoreController.Instance.Restore(LoadUI));

    /// <summary>Asks the player for a new name. If they choose one, this popup updates itself.</summary>
    public void OnReNameButtonClick() => SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);

    void LoadUI()
    {
        var seen = TournamentService.Instance.Data;
        tournamentRankText.key = LocalizeKey.TOURNAMENT_RANK + (seen.SeasonEndTime > 0 ? seen.rank_current : (int)RankType.None);
        heroQuantityText.text = $"{BaseUser.Instance.InfoData.GetNumberUnlockedHero()}/{BaseUser.Instance.InfoData.GetNumberHero()}";
        countryImage.ShowFlag(string.IsNullOrEmpty(Record.country) ? SocialManager.Instance.countryCode : Record.country);
        userNameText.ShowName(NamePlate.NameOf(Record));
    }
}
