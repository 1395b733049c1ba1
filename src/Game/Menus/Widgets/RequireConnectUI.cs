namespace Lampway;

/// <summary>A button for something that needs the server's time. If the game can't get that, a press only tells the player to connect.</summary>
public class RequireConnectUI : Component
{
    Action<bool>? _callback;

    /// <summary>Sets what a press calls once the server's time is known. The callback always gets true.</summary>
    public void SetData(Action<bool>? callback) => _callback = callback;

    public virtual void OnClickConnectBtn() => TimeManager.ExecuteIfSyncedTime(() => _callback?.Invoke(true));
}
