namespace Lampway;

/// <summary>A kind of notification. Only its id is used: notifications of an unknown kind aren't scheduled.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description);

/// <summary>A short message that the player's system shows outside the game.</summary>
/// <param name="Group">The id of its <see cref="NotificationChannel"/>.</param>
/// <param name="DeliveryUtc">When to show it, in seconds since 1970 by the device's clock.</param>
public sealed record GameNotification(string Title, string Body, string Group, double DeliveryUtc, string? SmallIcon, string? LargeIcon, int? BadgeNumber);

/// <summary>A notification that waits for its time.</summary>
/// <param name="Reschedule">What happens if the player is in the game at that time: true shows it once they leave the window, false drops it.</param>
public sealed record PendingNotification(int Id, GameNotification Notification, bool Reschedule);
