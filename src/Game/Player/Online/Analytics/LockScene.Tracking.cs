namespace Lampway;

// The build's tracking: test builds and players with IgnoreTracking aren't tracked, unless TestTracking is set.
public partial class LockScene
{
    public bool IsIgnoreTracking() => (IsTest || ShowLog || ShowFPS || BaseUser.Instance.UserInfoData.IgnoreTracking) && !TestTracking;
}
