namespace Lampway;

/// <summary>No server pushes anything to this machine: who listens never hears a thing.</summary>
public sealed class LocalPushMessaging : IPushMessaging
{
    public event Action<string> TokenReceived { add { } remove { } }
    public event Action<string> MessageReceived { add { } remove { } }
}
