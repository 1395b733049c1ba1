namespace Lampway;

/// <summary>How an action on the social network ended.</summary>
public enum FacebookResultCode { Success, Cancelled, Error }

/// <summary>The social network on which the game has its page. It shows its own dialogs.</summary>
public interface ISocialNetwork
{
    bool IsReady { get; }

    bool IsLoggedIn { get; }

    /// <summary>The player's id in the network. Only known while they are logged in, as is <see cref="AccessToken"/>.</summary>
    string UserId { get; }

    /// <summary>Proves to other services who the player is. Must not be logged.</summary>
    string AccessToken { get; }

    void Start(Action ready);

    /// <summary>Tells the network that the player is in the game.</summary>
    void ReportActivation();

    void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters);

    void Login(Action<FacebookResultCode> answered);

    void Share(string address, Action<FacebookResultCode> answered);

    /// <param name="answered">Also gets the number of friends who were invited.</param>
    void Invite(string title, string message, Action<FacebookResultCode, int> answered);
}

/// <summary>
/// Connects the game to the social network. Each action calls back once, with its type and how it ended, or with LOGIN and Error if the player
/// doesn't sign in.
/// </summary>
public class FacebookService
{
    int _invited;

    public bool IsLoggedIn => Network.IsLoggedIn;
    public string userId => Network.UserId;
    public string AccessToken => Network.AccessToken;

    static ISocialNetwork Network => Backend.Get<ISocialNetwork>();

    public void InitFB()
    {
        if (Network.IsReady)
            Network.ReportActivation();
        else
            Network.Start(ready: Network.ReportActivation);
    }

    /// <summary>Signs the player in to the network, if they aren't signed in yet.</summary>
    public void AutoLogin(Action<FBType, FacebookResultCode> callback)
    {
        if (Network.IsLoggedIn)
            callback(FBType.LOGIN, FacebookResultCode.Success);
        else
            Network.Login(result => callback(FBType.LOGIN, result == FacebookResultCode.Success ? result : FacebookResultCode.Error));
    }

    /// <summary>Opens the game's page and counts that as a like, because the network doesn't tell the game what the player does there.</summary>
    public void LikeFB(Action<FBType, FacebookResultCode> callback)
    {
        callback(FBType.LIKE, FacebookResultCode.Success);
        SocialUtils.OpenFacebookFanpage();
    }

    /// <summary>Opens the players' group and counts that as joining it, because the network doesn't tell the game what the player does.</summary>
    public void JoinGroupFB(Action<FBType, FacebookResultCode> callback)
    {
        callback(FBType.JOIN, FacebookResultCode.Success);
        SocialUtils.OpenFacebookGroup();
    }

    public void ShareFB(Action<FBType, FacebookResultCode> callback) => LoggedIn(callback, () =>
        Network.Share(SocialUtils.STORE_LINK, result => callback(FBType.SHARE, result)));

    public void InviteFB(Action<FBType, FacebookResultCode> callback) => LoggedIn(callback, () =>
        Network.Invite(LocalizeUtils.GetText(LocalizeKey.INVITE_DIALOG_TITLE), LocalizeUtils.GetText(LocalizeKey.INVITE_DIALOG_MESSAGE), (result, friends) =>
        {
            _invited = friends;
            callback(FBType.INVITE, result);
        }));

    /// <summary>How many friends the player invited last time. Reading it sets it back to 0.</summary>
    public int GetNumberInvite() => Interlocked.Exchange(ref _invited, 0);

    /// <summary>Signs the player in if needed, and then calls <paramref name="go"/>. Calls back only if the sign-in fails.</summary>
    void LoggedIn(Action<FBType, FacebookResultCode> callback, Action go) => AutoLogin((type, result) =>
    {
        if (result == FacebookResultCode.Success)
            go();
        else
            callback(type, result);
    });
}
