namespace Lampway;

/// <summary>Posts each second of the clock. In a test build it also opens the analytics view, on the A key.</summary>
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
