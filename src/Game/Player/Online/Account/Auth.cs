namespace Lampway;

/// <summary>Whether the player is signed in, and under which id the database keeps what is his.</summary>
public class Auth : RootService<Auth>
{
    const float SignInSeconds = 30;
    const string PremiumSuffix = "paid";

    Action<ReplyStatus>? _ended;
    int _attempt;
    bool _isSigningIn;

    [Kept] public event Action? UserLogOutEvent;

    public static bool IsUserLoggedIn => !IsNull && Instance.CurrentUser != null;

    public Account? CurrentUser { get; private set; }

    /// <summary>As whom the player was known here before he signed in.</summary>
    public string NameBefore { get; private set; } = "";

    static ISignIn Service => Backend.Get<ISignIn>();
    static UserInfo Record => BaseUser.Instance.UserInfoData;

    /// <summary>Whose id that is: the two editions keep their records apart.</summary>
    public static string AccountOf(string userId) => userId.EndsWith(PremiumSuffix) ? userId[..^PremiumSuffix.Length] : userId;

    /// <summary>Under which id this edition keeps what is that account's.</summary>
    public static string IdOf(string account) => account + (LockScene.IsPremium() ? PremiumSuffix : "");

    public override void Started() => Service.StateChanged += AuthStateChanged;

    /// <summary>Empty while nobody is signed in.</summary>
    public string GetUserId() => CurrentUser == null ? "" : IdOf(CurrentUser.UserId);

    /// <param name="ended">Hears once how it went: <see cref="ReplyStatus.Cancelled"/> if he would rather not.</param>
    public void SignInGoogle(Action<ReplyStatus>? ended = null)
    {
        var attempt = ++_attempt;
        _isSigningIn = true;
        _ended = ended;
        Wait(SignInSeconds);
        Service.SignIn(reply =>
        {
            if (attempt == _attempt)
            {
                SceneManager.Instance.HideLoading();
                End(reply.Status);
            }
            else if (reply.Value != null && !_isSigningIn)
            {
                LogOutUser();   // the player has stopped waiting for it, and gone on
            }
        });
    }

    /// <summary>Keeps all taps away until the service answers.</summary>
    public void Wait(float seconds) => SceneManager.Instance.ShowLoading(timeOut: seconds, callBack: () => End(ReplyStatus.DeadlineExceeded));

    public void LogOutUser() => Service.SignOut();

    /// <summary>A name that the player chose stays, and so does the country that he chose with it.</summary>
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

    /// <summary>The first sign-in of an account: it gets its public record, and whoever has no name yet is asked for one.</summary>
    public void AddNewInfoUser()
    {
        SocialManager.Instance.analytics.NewRegisterUser(GetUserId());

        // He may have chosen his name while the server was still looking for him.
        var name = Record.name != "" ? Record.name : FirebaseRDB.Instance.currUserTournament.userName;
        PlayerService.Instance.UpdateUserInfo(name, Record.country ?? "", Record.language ?? "", _ => AskForName());
    }

    /// <summary>Not in a battle, and not before it is clear whose progress this is.</summary>
    void AskForName()
    {
        var isBusy = SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY) || RestoreController.Instance.IsUnderWay;
        if (Record.name == "" && CurrentUser != null && !isBusy)
            SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);
    }

    void End(ReplyStatus how)
    {
        _attempt++;
        _isSigningIn = false;
        if (how is not (ReplyStatus.Ok or ReplyStatus.Cancelled))
            Log.Warning($"[Login] The sign-in failed ({how}); the player stays signed out");
        if (how == ReplyStatus.Cancelled && Service.CurrentUser != null)
            LogOutUser();   // an earlier attempt has come through meanwhile
        _ended?.Invoke(how);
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
