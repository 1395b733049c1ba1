namespace Lampway;

/// <summary>Signs the player in and out, and knows the id under which the database stores their data.</summary>
public class Auth : RootService<Auth>
{
    const float SignInSeconds = 30;
    const string PremiumSuffix = "paid";

    readonly Request<ReplyStatus> _signIn = new();

    [Kept] public event Action? UserLogOutEvent;

    public static bool IsUserLoggedIn => !IsNull && Instance.CurrentUser != null;

    public Account? CurrentUser { get; private set; }

    /// <summary>The name in the local profile when the game last learnt who is signed in. It may be another player's, or empty.</summary>
    public string NameBefore { get; private set; } = "";

    static ISignIn Service => Backend.Get<ISignIn>();
    static FacebookService Network => SocialManager.Instance.Facebooks;
    static UserInfo Record => BaseUser.Instance.UserInfoData;

    /// <summary>The account id within a database id. The two editions of the game use different database ids, so their records stay apart.</summary>
    public static string AccountOf(string userId) => userId.EndsWith(PremiumSuffix) ? userId[..^PremiumSuffix.Length] : userId;

    /// <summary>The id under which the database stores the account's data for this edition of the game.</summary>
    public static string IdOf(string account) => account + (LockScene.IsPremium() ? PremiumSuffix : "");

    public override void Started() => Service.StateChanged += AuthStateChanged;

    /// <summary>The database id of the signed-in player; empty if nobody is signed in.</summary>
    public string GetUserId() => CurrentUser == null ? "" : IdOf(CurrentUser.UserId);

    /// <summary>Lets the player sign in, with whatever service this build has.</summary>
    /// <param name="ended">Called once with the result: <see cref="ReplyStatus.Cancelled"/> if the player decided against it or has tried again.</param>
    public void SignInGoogle(Action<ReplyStatus>? ended = null) => SignIn(SignInWay.Choice, "", ended);

    /// <summary>Signs the player in to the social network, and then to the account that belongs to them there.</summary>
    /// <param name="ended">Called once with the result.</param>
    public void SignInFacebook(Action<ReplyStatus>? ended = null) => Network.AutoLogin((_, result) =>
    {
        if (result == FacebookResultCode.Success)
            FacebookSignIn(Network.AccessToken, ended);
        else
            ended?.Invoke(ReplyStatus.Cancelled);
    });

    public void FacebookSignIn(string accessToken, Action<ReplyStatus>? ended = null) => SignIn(SignInWay.SocialNetwork, accessToken, ended);

    /// <summary>Signs the player in with a code from the platform on which the game runs. Not used.</summary>
    [Kept]
    public void PlayGamesSignIn(string authCode, Action<ReplyStatus>? ended = null) => SignIn(SignInWay.Platform, authCode, ended);

    /// <summary>Signs the player in to a new account.</summary>
    public void SignInAnoymous(Action<ReplyStatus>? ended = null) => SignIn(SignInWay.Anonymous, "", ended);

    /// <summary>Signs a tester in to the account that all testers share.</summary>
    public void SIgnInEmailPw(Action<ReplyStatus>? ended = null) => SignIn(SignInWay.Testers, "", ended);

    /// <summary>Blocks all taps while the player is being signed in. After that many seconds, the sign-in counts as failed.</summary>
    public void Wait(float seconds) => SceneManager.Instance.ShowLoading(timeOut: seconds, callBack: () => _signIn.End(ReplyStatus.DeadlineExceeded));

    public void LogOutUser() => Service.SignOut();

    /// <summary>Stores the player's database id in the profile. If that has no name yet, also the account's name and, if known, a country.</summary>
    public void SaveUserData()
    {
        Record.token_id = GetUserId();
        if (CurrentUser is { } user && Record.name == "")
        {
            Record.name = user.DisplayName;
            Record.country = new[] { user.Country, FirebaseFunc.Instance.Country, Record.country }.FirstOrDefault(it => it is not (null or ""));
        }
        Record.AddStackSaveData();
    }

    /// <summary>Creates the record of a new account on the server. Then a player without a name may be asked for one.</summary>
    public void AddNewInfoUser()
    {
        SocialManager.Instance.analytics.NewRegisterUser(GetUserId());

        // The player may have chosen a name while the server was still looking for the account.
        var name = Record.name != "" ? Record.name : FirebaseRDB.Instance.currUserTournament.userName;
        PlayerService.Instance.UpdateUserInfo(name, Record.country ?? "", Record.language ?? "", _ => AskForName());
    }

    /// <summary>Asks a player without a name for one, but not in a battle, and not while a backup may still replace the profile.</summary>
    void AskForName()
    {
        var isBusy = SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY) || RestoreController.Instance.IsUnderWay;
        if (Record.name == "" && CurrentUser != null && !isBusy)
            SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);
    }

    void SignIn(SignInWay way, string token, Action<ReplyStatus>? ended)
    {
        _signIn.End(ReplyStatus.Cancelled);   // somebody may still wait for an earlier attempt
        var end = _signIn.Begin(how =>
        {
            SceneManager.Instance.HideLoading();
            if (how is not (ReplyStatus.Ok or ReplyStatus.Cancelled))
                Log.Warning($"[Login] The sign-in failed ({how}); the player stays signed out");
            if (how == ReplyStatus.Cancelled && Service.CurrentUser != null)
                LogOutUser();   // an earlier attempt has succeeded in the meantime
            ended?.Invoke(how);
        });
        Wait(SignInSeconds);
        Service.SignIn(reply =>
        {
            if (reply.Value != null && !_signIn.IsUnderWay)
                LogOutUser();   // the player no longer waits for this sign-in
            end(reply.Status);
        }, way, token);
    }

    void AuthStateChanged()
    {
        if (Service.CurrentUser == CurrentUser)
            return;

        CurrentUser = Service.CurrentUser;
        if (CurrentUser != null)
        {
            NameBefore = Record.name;
            SaveUserData();
            SocialManager.Instance.analytics.Login(GetUserId());
            GiftCode.TellServerAgain();
        }
        else
        {
            Record.InsertData(Record.ForNext());
            Record.AutoSetData();
            Record.AddStackSaveData();
            UserLogOutEvent?.Invoke();
        }
        EventManager.OnUserInfoChange?.Invoke();
    }
}
