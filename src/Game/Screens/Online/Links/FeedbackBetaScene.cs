namespace Lampway;

/// <summary>Shows a tester the version and id to mention when reporting a fault. Closing it tells its opener to go on. Not used.</summary>
[Kept]
public class FeedbackBetaScene : SceneController
{
    public Text versionLabel = null!, userIdLabel = null!;
    public Node write = null!;

    RewardGamePlayData? _data;

    public override void OnSet(object? data)
    {
        _data = data as RewardGamePlayData;
        versionLabel.text = $"v{LockScene.Instance.version} ({LockScene.Instance.applicationId})";
        userIdLabel.text = $"ID: {BaseUser.Instance.UserInfoData.token_id} ()";
        write.Active = SocialUtils.HasPage;
    }

    public override void OnHide() => _data?.callback?.Invoke(PopupCallbackType.Continue);

    public void OnClickFbFanpage() => SocialUtils.OpenFacebookFanpage();
}
