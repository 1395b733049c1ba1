namespace Lampway;

/// <summary>The service that knows who the player is.</summary>
public interface ISignIn
{
    /// <summary>Somebody has signed in or out. An account that the device remembers is told a moment after the start.</summary>
    event Action StateChanged;

    Account? CurrentUser { get; }

    void SignInAnonymously(Action<Reply<Account>> replied);

    void SignOut();
}

public record Account(string UserId, string DisplayName);

/// <summary>Whether the player is signed in, and under which id the database keeps what is his.</summary>
public class Auth : RootService<Auth>
{
    const float SignInSeconds = 30;
    const string PremiumSuffix = "paid";

    public event Action? UserLogOutEvent;

    public static bool IsUserLoggedIn => !IsNull && Instance.CurrentUser != null;

    public Account? CurrentUser { get; private set; }

    static ISignIn Service => Backend.Get<ISignIn>();
    static UserInfo Record => BaseUser.Instance.UserInfoData;

    public override void Started() => Service.StateChanged += AuthStateChanged;

    /// <summary>Empty while nobody is signed in. The two editions keep their records apart.</summary>
    public string GetUserId() => CurrentUser == null ? "" : CurrentUser.UserId + (LockScene.IsPremium() ? PremiumSuffix : "");

    public void SignInAnoymous()
    {
        SceneManager.Instance.ShowLoading(timeOut: SignInSeconds);
        Service.SignInAnonymously(reply =>
        {
            SceneManager.Instance.HideLoading();
            if (reply.Value == null)
                Log.Warning($"[Login] The sign-in failed ({reply.Status}); the player stays signed out");
        });
    }

    public void LogOutUser() => Service.SignOut();

    /// <summary>A name that the player chose stays.</summary>
    public void SaveUserData()
    {
        Record.token_id = GetUserId();
        if (Record.name == "")
            Record.name = CurrentUser?.DisplayName ?? "";
        Record.AddStackSaveData();
    }

    void AuthStateChanged()
    {
        if (Service.CurrentUser == CurrentUser)
            return;

        CurrentUser = Service.CurrentUser;
        if (CurrentUser != null)
        {
            SaveUserData();
            SocialManager.Instance.analytics.Login(GetUserId());
            EventManager.OnUserInfoChange?.Invoke();
        }
        else
        {
            Record.InitData();
            Record.AddStackSaveData();
            UserLogOutEvent?.Invoke();
        }
    }
}
