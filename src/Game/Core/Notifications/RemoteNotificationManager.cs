namespace Lampway;

/// <summary>Notes in the log what is pushed to this device.</summary>
public class RemoteNotificationManager : Component
{
    public override void Started()
    {
        var messaging = Backend.Get<IPushMessaging>();
        messaging.TokenReceived += _ => Log.Info("Received a registration token");   // which is a secret, and stays out of the log
        messaging.MessageReceived += sender => Log.Info($"Received a new message from: {sender.ReplaceLineEndings(" ")}");
    }
}
