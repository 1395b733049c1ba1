namespace Lampway;

/// <summary>
/// The clock for daily resets, events, offers and the like. <see cref="Now"/> follows the device until the server has told its time, and then the
/// server, whatever the player does to the device's clock. Moments given in seconds count from 1970, in UTC.
/// </summary>
public static partial class TimeManager
{
    public const int TIME_SECONDS_OF_DAY = 86400;

    /// <summary>The year in which the game came out.</summary>
    public const int FirstYear = 2025;

    const float SyncShieldAlpha = .5f, SyncSeconds = 5;

    static readonly PerWorld<ClockState> State = new(() => new());

    public static DateTime Jan1st1970 => DateTime.UnixEpoch;

    public static bool IsSyncedTimeWithServer => State.Value.ServerTimeAtStartup != null;

    public static DateTime Now => State.Value.ServerTimeAtStartup?.AddSeconds(GetRealtimeSinceStartup()) ?? DeviceUtcNow;
    public static long NowInSeconds => ToSeconds(Now);
    [Kept] public static int NowInDays => ToDays(Now);

    /// <summary>True if the clock shows an earlier year than <see cref="FirstYear"/>, for example because the machine has lost the time.</summary>
    public static bool IsWrong => Now.Year < FirstYear;

    /// <summary>The device's UTC time, corrected once by the server's. Even then it follows the device's clock; <see cref="Now"/> doesn't.</summary>
    [Kept] public static DateTime NowLocal => DeviceUtcNow.AddMilliseconds(State.Value.DeltaMilisecondsWithServer);
    [Kept] public static long NowInSecondsLocal => ToSeconds(NowLocal);

    /// <summary>The time on the player's own clock, in their time zone.</summary>
    public static DateTime DeviceLocalNow => DateTime.SpecifyKind(DeviceUtcNow + UtcOffset, DateTimeKind.Local);

    static DateTime DeviceUtcNow => Jan1st1970.AddSeconds(World.Current.Clock.Utc);

    static TimeSpan UtcOffset => World.Current.Host.Device.TimeZone.GetUtcOffset(DeviceUtcNow);

    /// <summary>Sets the clock by the server's time, unless asking for it has failed. Only the first success in a run counts.</summary>
    public static void Setup(DateTime timeServer, bool isSyncSuccess)
    {
        if (IsSyncedTimeWithServer)
            return;

        if (isSyncSuccess)
        {
            var state = State.Value;
            state.ServerTimeAtStartup = ToUtc(timeServer).AddSeconds(-GetRealtimeSinceStartup());
            state.DeltaMilisecondsWithServer = ToMiliseconds(timeServer) - ToMiliseconds(DeviceUtcNow);
            Log.Info($"[Time] Delta Seconds With Server: {state.DeltaMilisecondsWithServer / 1000f}");
        }
        Log.Info($"[Time] Current time UTC: {Now}");
        Log.Info($"[Time] Is sync time success: {isSyncSuccess}");
    }

    /// <summary>
    /// Runs an action only once the server's time is known, usually because the player could cheat by setting the clock. If the server doesn't tell
    /// it, asks the player to connect instead.
    /// </summary>
    public static void ExecuteIfSyncedTime(Action? action)
    {
        // The overlay may disappear before the answer comes. If the player then presses again, only the new request counts.
        var end = State.Value.Sync.Begin(isSynced =>
        {
            if (isSynced)
                action?.Invoke();
            else
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
        });
        if (IsSyncedTimeWithServer)
        {
            end(true);
            return;
        }

        SceneManager.Instance.ShowLoading(SyncShieldAlpha, SyncSeconds);
        FirebaseFunc.Instance.GetCurrTimeServer(answer => end(answer is { result: true }));
    }

    /// <summary>Starts the count that <see cref="GetTimeCountSeconds"/> reads.</summary>
    public static void SetTimeCountCurrent() => State.Value.CountBegan = Now;

    [Kept] public static long GetTimeCountSeconds() => (long)(Now - State.Value.CountBegan).TotalSeconds;

    /// <summary>The length of the current tick in scaled seconds.</summary>
    [Kept] public static float GetDeltaTime() => World.Current.Clock.Delta;

    public static float GetTimeScale() => World.Current.Clock.Scale;

    public static void SetTimeScale(float scale) => World.Current.Clock.Scale = scale;

    public static double GetRealtimeSinceStartup() => Math.Max(0, World.Current.Host.Uptime);

    sealed class ClockState
    {
        public DateTime? ServerTimeAtStartup;
        public long DeltaMilisecondsWithServer;
        public readonly Request<bool> Sync = new();
        public DateTime CountBegan = DeviceUtcNow;
        public string? DurationFormat;
    }
}
