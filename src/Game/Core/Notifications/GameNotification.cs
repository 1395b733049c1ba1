namespace Lampway;

/// <summary>A kind of notification, as the player would find it in his system's settings.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description);

/// <summary>A few words that reach the player outside the game.</summary>
/// <param name="Group">The id of its channel.</param>
/// <param name="DeliveryUtc">Seconds since 1970, by the device's clock.</param>
public sealed record GameNotification(string Title, string Body, string Group, double DeliveryUtc, string? SmallIcon, string? LargeIcon, int? BadgeNumber);

/// <summary>A notification that waits for its time.</summary>
/// <param name="Reschedule">If its time is missed, it comes when the player is next away instead of never.</param>
public sealed record PendingNotification(int Id, GameNotification Notification, bool Reschedule);
