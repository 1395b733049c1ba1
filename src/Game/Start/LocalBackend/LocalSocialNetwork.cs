namespace Lampway;

/// <summary>
/// Stands in for a social network: writes its events to the analytics log, and copies what the player wants to share to the clipboard, for them to
/// send.
/// </summary>
public sealed class LocalSocialNetwork(LocalBackend backend) : ISocialNetwork
{
    public bool IsReady { get; private set; }

    public bool IsLoggedIn { get; private set; }

    /// <summary>Who is logged in. The machine's name stands for its owner.</summary>
    public string UserId { get; set; } = World.Current.Host.Device.Name;

    public string AccessToken => UserId;

    /// <summary>How logins end.</summary>
    public FacebookResultCode LoginResult { get; set; }

    public void Start(Action ready) => backend.Later(() =>
    {
        IsReady = true;
        ready();
    });

    public void ReportActivation() => LogEvent("app_activated");

    public void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters) => backend.Get<LocalAnalytics>().Write("social", name, parameters);

    public void Login(Action<FacebookResultCode> answered) => backend.Later(() =>
    {
        IsLoggedIn = LoginResult == FacebookResultCode.Success;
        answered(LoginResult);
    });

    public void Share(string address, Action<FacebookResultCode> answered) => SceneManager.Instance.PopUp(SceneNameConstants.REQUIRE_POPUP, new RequirePopupData
    {
        title = LocalizeUtils.GetText("friends/share"),
        details = LocalizeUtils.GetText("friends/share_question"),
        btnOkName = LocalizeUtils.GetText("friends/share_go"),
        callback = isSure => Send(isSure ? address : null, answered),
    });

    public void Invite(string title, string message, Action<FacebookResultCode, int> answered) => SceneManager.Instance.PopUp(
        SceneNameConstants.INVITE_FRIENDS, new InviteFriendsData(title, message, Callback: friends => Send(
            friends > 0 ? $"{message} {SocialUtils.STORE_LINK}" : null,
            result => answered(result, result == FacebookResultCode.Success ? friends : 0))));

    /// <param name="words">The text to share, or null if the player has declined.</param>
    void Send(string? words, Action<FacebookResultCode> answered)
    {
        if (words == null)
        {
            answered(FacebookResultCode.Cancelled);
            return;
        }

        Patience.Ask<Reply<string>>(replied => backend.Answer<string>(() => new(words), replied), none: new(null, ReplyStatus.DeadlineExceeded), reply =>
        {
            if (reply.Value != null)
                World.Current.Host.Device.CopyText(words);
            answered(reply.Value == null ? FacebookResultCode.Error : FacebookResultCode.Success);
        });
    }
}
