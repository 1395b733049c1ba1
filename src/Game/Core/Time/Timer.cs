namespace Lampway;

/// <summary>Posts an event every second. In a test build, the A key also opens the analytics view.</summary>
public class Timer : Component
{
    DateTime _lastTime;
    bool _isTest;

    public override void Created() => UpdateLastTime();

    public override void Started() => _isTest = LockScene.Instance.IsTest;

    public override void Step()
    {
        if ((TimeManager.Now - _lastTime).TotalSeconds >= 1)
        {
            UpdateLastTime();
            this.PostEvent(EventID.NextOnlineSecond);
        }

        if (_isTest && LockScene.Instance.IsShowAnalyticsPopup && World.Input.WentDown(Key.A) && World.Taps.Focus == null)
            SceneManager.Instance.PopUpOnce(SceneNameConstants.AnalyticsGameScene);
    }

    public void UpdateLastTime() => _lastTime = TimeManager.Now;
}
