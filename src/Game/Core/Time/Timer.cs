namespace Lampway;

/// <summary>Usually posts an event every second. In test builds with <c>IsShowAnalyticsPopup</c>, key A shows what damage units have dealt.</summary>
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
