namespace Lampway;

/// <summary>Whether the player is signed in, and under which id the database keeps what is his.</summary>
public class Auth : RootService<Auth>
{
    const float SignInSeconds = 30;
    const string PremiumSuffix = "paid";

    Action<bool>? _ended;
    int _attempt;

    public event Action? UserLogOutEvent;

    public static bool IsUserLoggedIn => !IsNull && Instance.CurrentUser != null;

    public Account? CurrentUser { get; private set; }

    /// <summary>As whom the player was known here before he signed in.</summary>
    public string NameBefore { get; private set; } = "";

    static ISignIn Service => Backend.Get<ISignIn>();
    static UserInfo Record => BaseUser.Instance.UserInfoData;

    /// <summary>Whose id that is: the two editions keep their records apart.</summary>
    public static string AccountOf(string userId) => userId.EndsWith(PremiumSuffix) ? userId[..^PremiumSuffix.Length] : userId;

    public override void Started() => Service.StateChanged += AuthStateChanged;

    /// <summary>Empty while nobody is signed in.</summary>
    public string GetUserId() => CurrentUser == null ? "" : CurrentUser.UserId + (LockScene.IsPremium() ? PremiumSuffix : "");

    /// <param name="ended">Hears once whether he has signed in.</param>
    public void SignInGoogle(Action<bool>? ended = null)
    {
        (var attempt, _ended) = (++_attempt, ended);
        Wait(SignInSeconds);
        Service.SignIn(reply =>
        {
            if (attempt != _attempt)
            {
                // The player was told that it failed, and has gone on.
                if (reply.Value != null)
                    LogOutUser();
                return;
            }

            SceneManager.Instance.HideLoading();
            if (reply.Status is not (ReplyStatus.Ok or ReplyStatus.Cancelled))
            {
                Log.Warning($"[Login] The sign-in failed ({reply.Status}); the player stays signed out");
                PopUpUtils.ShowNotifyError();
            }
            End(reply.Value != null);
        });
    }

    /// <summary>Keeps all taps away until the service answers, and tells the player if it doesn't.</summary>
    public void Wait(float seconds) => SceneManager.Instance.ShowLoading(timeOut: seconds, callBack: () =>
    {
        PopUpUtils.ShowNotifyError();
        End(false);
    });

    public void LogOutUser() => Service.SignOut();

    /// <summary>A name that the player chose stays, and so does a country that the account doesn't know.</summary>
    public void SaveUserData()
    {
        Record.token_id = GetUserId();
        if (CurrentUser is { DisplayName: not "" } user && Record.name == "")
            (Record.name, Record.country) = (user.DisplayName, user.Country != "" ? user.Country : Record.country);
        Record.AddStackSaveData();
    }

    /// <summary>The first sign-in of an account: it gets its public record, and whoever has no name yet is asked for one.</summary>
    public void AddNewInfoUser()
    {
        SocialManager.Instance.analytics.NewRegisterUser(GetUserId());
        // He may have chosen his name while the server was still looking for him.
        var name = Record.name != "" ? Record.name : FirebaseRDB.Instance.currUserTournament.userName;
        PlayerService.Instance.UpdateUserInfo(name, Record.country ?? "", Record.language ?? "", _ =>
        {
            if (Record.name == "" && CurrentUser != null)
                SceneManager.Instance.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME);
        });
    }

    void End(bool isSignedIn)
    {
        _attempt++;
        _ended?.Invoke(isSignedIn);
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
            EventManager.OnUserInfoChange?.Invoke();
        }
        else
        {
            Record.InsertData(Record.ForNext());
            Record.AutoSetData();
            Record.AddStackSaveData();
            UserLogOutEvent?.Invoke();
        }
    }
}
