namespace Lampway;

// The build's tracking: analytics leaves out test builds and some players, unless TestTracking is set.
public partial class LockScene
{
    public bool IsIgnoreTracking() => (IsTest || ShowLog || ShowFPS || BaseUser.Instance.UserInfoData.IgnoreTracking) && !TestTracking;
}
