namespace Lampway;

/// <summary>Logs who pushes messages to this device.</summary>
public class RemoteNotificationManager : Component
{
    public override void Started()
    {
        var messaging = Backend.Get<IPushMessaging>();
        messaging.TokenReceived += _ => Log.Info("Received a registration token");   // the token is secret and mustn't be logged
        messaging.MessageReceived += sender => Log.Info($"Received a new message from: {sender.ReplaceLineEndings(" ")}");
    }
}
