namespace Lampway;

/// <summary>A button for what needs the server's time. While there is none, the clock tells the player so, and nothing else happens.</summary>
public class RequireConnectUI : Component
{
    Action<bool>? _callback;

    /// <summary>It only ever hears true.</summary>
    public void SetData(Action<bool>? callback) => _callback = callback;

    public virtual void OnClickConnectBtn() => TimeManager.ExecuteIfSyncedTime(() => _callback?.Invoke(true));
}
