namespace Lampway;

/// <summary>A button for something that needs the server's time. Without it, a press only tells the player so.</summary>
public class RequireConnectUI : Component
{
    Action<bool>? _callback;

    /// <summary>Sets what a press calls. The argument is always true.</summary>
    public void SetData(Action<bool>? callback) => _callback = callback;

    public virtual void OnClickConnectBtn() => TimeManager.ExecuteIfSyncedTime(() => _callback?.Invoke(true));
}
