namespace Lampway;

/// <summary>Push messages that never arrive, because no server sends any to this machine.</summary>
public sealed class LocalPushMessaging : IPushMessaging
{
    public event Action<string> TokenReceived { add { } remove { } }
    public event Action<string> MessageReceived { add { } remove { } }
}
