namespace Lampway;

/// <summary>The player's account: who they are, and buttons to sign in or out, to make or restore backups, and to delete the account.</summary>
public class BackupRestorePopupScene : SceneController
{
    const string IdLabel = "UID: ";

    [Authored] public Text TournamentRanklb = null!, HeroNumberLb = null!, NameUserlb = null!;
    [Authored] public Image CountryImg = null!;
    public Text versionLabel = null!, userIdLabel = null!;
    public Button btnLock = null!;
    public Node btnLogin = null!, btnLogout = null!, btnSave = null!, btnLoad = null!, btnDelete = null!, copy = null!;

    /// <summary>Says what an account is good for, and has the button to sign in. Hidden if the profile belongs to an account.</summary>
    public Node invitation = null!;

    /// <summary>Buttons of test builds: one bars this player from the tournament, or allows it again; one loads another player's backup.</summary>
    public Node testButtons = null!;
    public Image rankIcon = null!;

    static UserInfo Record => BaseUser.Instance.UserInfoData;
    static UserTournamentModel Player => FirebaseRDB.Instance.currUserTournament;

    public override void Activated()
    {
        EventManager.OnUserInfoChange += Reload;
        EventManager.OnLanguageChange += LoadUI;
    }

    public override void Deactivated()
    {
        EventManager.OnUserInfoChange -= Reload;
        EventManager.OnLanguageChange -= LoadUI;
    }

    public override void OnSet(object? data)
    {
        testButtons.Active = LockScene.Instance.IsTest;
        Reload();
    }

    public void LoginButton()
    {
        if (GlobalFunction.IsConnect(showNotify: true))
            Auth.Instance.SignInGoogle(RestoreController.Instance.OfferBackup);
    }

    /// <summary>Asks a signed-in player whether to sign out, even offline. Asks anybody else to sign in first.</summary>
    public void LogoutButton()
    {
        if (Auth.IsUserLoggedIn)
            SignOutController.Instance.SignOut();
        else
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP_LOGIN);
    }

    public void DeleteButton() => IfSignedIn(SignOutController.Instance.DeleteAccount);

    public void OnClickBackupBtn() => IfSignedIn(BackupController.Instance.Backup);

    public void OnClickRestorBtn() => IfSignedIn(() => RestoreController.Instance.Restore(SceneUtils.GoToTitle));

    public void OnClickBlockBtn() => FirebaseRDB.Instance.BlockUserByID(Auth.Instance.GetUserId(), !Player.block, ChangeBtnBlock);

    public void OnClickLoadIDBtn() => SceneManager.Instance.PopUp(SceneNameConstants.LOAD_USER_BYID, onDeactive: _ => LoadUI());

    /// <summary>Asks the player for a new name. If they choose one, this screen updates itself.</summary>
    public void OnClickSetNameBtn() => SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);

    public void CopyToClipboardUID()
    {
        World.Host.Device.CopyText(userIdLabel.text);
        HudTextManager.Instance.ShowGiftText(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_COPIED));
    }

    /// <summary>Does this for a player who is signed in to their account. Asks anybody else to sign in first.</summary>
    public static void IfSignedIn(Action action)
    {
        if (!GlobalFunction.IsConnect(showNotify: true))
            return;

        if (Auth.IsUserLoggedIn)
            action();
        else
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP_LOGIN);
    }

    /// <summary>Shows the account, and again once the server has sent more data, which may take a while or never happen.</summary>
    void Reload()
    {
        LoadUI();
        if (Auth.IsUserLoggedIn)
            FirebaseRDB.Instance.GetUserData(_ =>
            {
                if (IsActive)
                    LoadUI();
            });
    }

    void LoadUI()
    {
        var id = Auth.IsUserLoggedIn ? Auth.Instance.GetUserId() : Record.token_id;
        if (Record.token_id != id)
        {
            Record.token_id = id;
            Record.AddStackSaveData();
        }

        NameUserlb.ShowName(NamePlate.NameOf(Record));
        CountryImg.ShowFlag(Record.country);
        userIdLabel.text = IdLabel + id;
        versionLabel.text = LockScene.Instance.VersionLabel;
        var league = Player.rank >= 0 ? Player.rank : (int)RankType.None;
        TournamentRanklb.key = LocalizeKey.TOURNAMENT_RANK + league;
        rankIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.TournamentRankIcon(league));
        HeroNumberLb.text = $"{BaseUser.Instance.InfoData.GetNumberUnlockedHero()}/{BaseUser.Instance.InfoData.GetNumberHero()}";
        ChangeBtnBlock(Player.block);
        ChangeButtonLogin(isKnown: id != "");
    }

    /// <summary>Shows an account's buttons if the profile belongs to one, even while signed out. Otherwise invites the player to sign in.</summary>
    void ChangeButtonLogin(bool isKnown)
    {
        btnLogin.Active = invitation.Active = !isKnown;
        btnLogout.Active = btnSave.Active = btnLoad.Active = btnDelete.Active = copy.Active = isKnown;
    }

    void ChangeBtnBlock(bool isBlocked) => btnLock.Node.GetBelow<Text>()!.text = isBlocked ? "UnLock" : "Lock";
}
