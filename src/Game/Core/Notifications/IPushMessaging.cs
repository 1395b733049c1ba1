namespace Lampway;

/// <summary>The service through which the game's makers can write to this device.</summary>
public interface IPushMessaging
{
    /// <summary>With the secret by which the service knows the device.</summary>
    event Action<string> TokenReceived;

    /// <summary>With the sender of the message.</summary>
    event Action<string> MessageReceived;
}
