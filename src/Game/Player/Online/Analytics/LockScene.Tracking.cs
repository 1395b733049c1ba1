namespace Lampway;

// Decides who isn't tracked.
public partial class LockScene
{
    public bool IsIgnoreTracking() => (IsTest || ShowLog || ShowFPS || BaseUser.Instance.UserInfoData.IgnoreTracking) && !TestTracking;
}
