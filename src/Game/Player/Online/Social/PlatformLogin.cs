namespace Lampway;

public enum LoginProvider { GUEST, GOOGLE_PLAY_GAME, GAME_CENTER, FACEBOOK }

/// <summary>Signs the player in outside the game. That doesn't sign them in to their account, which <see cref="Auth"/> does.</summary>
public abstract class PlatformLogin(LoginProvider provider, string name)
{
    public abstract bool IsAuthenticated();

    /// <param name="callback">Gets true if the player is signed in now.</param>
    public void Login(Action<bool>? callback)
    {
        if (IsAuthenticated())
        {
            callback?.Invoke(true);
            return;
        }
        Authenticate(isSignedIn =>
        {
            if (isSignedIn)
                Log.Info($"[Login] User signed in successfully: {GetUserName()} ({GetUserID()})");
            else
                Log.Warning($"[Login] The sign-in with {GetLoginProviderString()} failed; the player stays signed out there");
            callback?.Invoke(isSignedIn);
        });
    }

    public abstract string GetUserID();

    public abstract string GetUserName();

    [Kept] public string GetAccountName() => "";

    [Kept] public virtual LoginProvider GetLoginProvider() => provider;

    /// <summary>The provider's name, as players know it.</summary>
    public virtual string GetLoginProviderString() => name;

    protected abstract void Authenticate(Action<bool> answered);

    protected static string OrDevice(string player) => player != "" ? player : World.Current.Host.Device.Name;
}

/// <summary>Signs the player in with the platform on which the game runs.</summary>
public abstract class PlatformLoginGame(LoginProvider provider, string name) : PlatformLogin(provider, name)
{
    protected static IPlatformPlayer Player => Backend.Get<IPlatformPlayer>();

    public override bool IsAuthenticated() => Player.IsAuthenticated;
    public override string GetUserID() => Player.Id;
    public override string GetUserName() => OrDevice(Player.Name);

    protected override void Authenticate(Action<bool> answered) => Player.Authenticate(answered);
}

public class PlatformLoginGooglePlayGame() : PlatformLoginGame(LoginProvider.GOOGLE_PLAY_GAME, "Google Play Games");

[Kept]
public class PlatformLoginGameCenter() : PlatformLoginGame(LoginProvider.GAME_CENTER, "Game Center");

/// <summary>Needs no sign-in: whoever plays on the device counts as signed in. Not used.</summary>
[Kept]
public class PlatformLoginDeviceInfo() : PlatformLoginGame(LoginProvider.GUEST, "Guest")
{
    static GameClient Client => GameClient.Instance;

    public override bool IsAuthenticated() => true;
    public override string GetUserName() => Player.Name;
    public override LoginProvider GetLoginProvider() => Client.isFakeUser ? (LoginProvider)Client.fakeAuthProvider : base.GetLoginProvider();
    public override string GetLoginProviderString() => Client.isFakeUser ? $"{GetLoginProvider()}" : base.GetLoginProviderString();
}

/// <summary>Signs the player in with the social network. Not used.</summary>
[Kept]
public class PlatformLoginFacebook() : PlatformLogin(LoginProvider.FACEBOOK, "Facebook")
{
    static FacebookService Network => SocialManager.Instance.Facebooks;

    public override bool IsAuthenticated() => Network.IsLoggedIn;
    public override string GetUserID() => Network.userId;
    public override string GetUserName() => OrDevice(BaseUser.Instance.UserInfoData.name);

    protected override void Authenticate(Action<bool> answered)
    {
        Network.InitFB();
        Network.AutoLogin((_, result) => answered(result == FacebookResultCode.Success));
    }
}
