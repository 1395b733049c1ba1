namespace Lampway;

/// <summary>The service through which the developers can send messages to this device.</summary>
public interface IPushMessaging
{
    /// <summary>Called with the secret token by which the service knows this device.</summary>
    event Action<string> TokenReceived;

    /// <summary>Called with the sender of a message.</summary>
    event Action<string> MessageReceived;
}
