namespace Lampway;

/// <summary>How a deed on the social network ended.</summary>
public enum FacebookResultCode { Success, Cancelled, Error }

/// <summary>The social network on which the game has its page. It draws its dialogs itself.</summary>
public interface ISocialNetwork
{
    bool IsReady { get; }

    bool IsLoggedIn { get; }

    void Start(Action ready);

    /// <summary>Tells it that the player has come to the game.</summary>
    void ReportActivation();

    void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters);

    void Login(Action<FacebookResultCode> answered);

    void Share(string address, Action<FacebookResultCode> answered);

    /// <param name="answered">Also hears how many friends have been invited.</param>
    void Invite(string title, string message, Action<FacebookResultCode, int> answered);
}

/// <summary>The game's side of the social network. Whatever is done there is answered once, with what it was and how it ended.</summary>
public class FacebookService
{
    int _invited;

    static ISocialNetwork Network => Backend.Get<ISocialNetwork>();

    public void InitFB()
    {
        if (Network.IsReady)
            Network.ReportActivation();
        else
            Network.Start(ready: Network.ReportActivation);
    }

    /// <summary>Nobody tells the game what the player does on its page, so opening it is enough.</summary>
    public void LikeFB(Action<FBType, FacebookResultCode> callback)
    {
        callback(FBType.LIKE, FacebookResultCode.Success);
        SocialUtils.OpenFacebookFanpage();
    }

    /// <inheritdoc cref="LikeFB"/>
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

    /// <summary>How many friends the last invitation has reached. It is told once.</summary>
    public int GetNumberInvite() => Interlocked.Exchange(ref _invited, 0);

    /// <summary>Who isn't known there yet is asked in passing; only if that fails is it told.</summary>
    static void LoggedIn(Action<FBType, FacebookResultCode> callback, Action go)
    {
        if (Network.IsLoggedIn)
        {
            go();
            return;
        }
        Network.Login(result =>
        {
            if (result == FacebookResultCode.Success)
                go();
            else
                callback(FBType.LOGIN, FacebookResultCode.Error);
        });
    }
}
