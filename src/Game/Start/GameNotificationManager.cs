namespace Lampway;

/// <summary>Reminds the player to come back. Plans reminders when they leave the game's window, and cancels them when they return to it.</summary>
public class GameNotificationManager : SingletonMonoDontDestroy<GameNotificationManager>
{
    public const string channelId = "game_channel0";

    const string EnergyCountKey = "currentNotiStaminaCount", RuneCountKey = "currentNotiRuneKey";
    const int HourSeconds = 3600;
    const int MorningHour = 7;   // the hour for reminders of a new day; also the hours from a tournament season's end to its second reminder
    const int NewDayReminders = 14;
    const int SoonestRuneSeconds = 4;

    static readonly NotificationChannel Channel = new(channelId, "Default Game Channel", "Generic notifications");

    public NotificationScheduler manager = null!;

    /// <summary>How often a day reminders of full energy may be planned. Each time counts, even if the player returns before they come.</summary>
    public int maxNotiStamina;

    /// <summary>How often a day a reminder of the free rune chest may be planned. Each time counts, even if the player returns earlier.</summary>
    public int maxFreeRune;

    static BaseUser User => BaseUser.Instance;

    // From now on, the counts of reminders are reset whenever the game begins a new day. TakeTurn only notices days that it hasn't begun yet.
    public override void Activated() => EventManager.OnNewDay += ResetCounts;

    public override void Started() => Scheduler.DismissAllNotifications();

    public override void Suspended(bool suspended)
    {
        if (suspended)
            SendAllNoti();
        else
            CancelAllNoti();
    }

    public override void Deactivated() => EventManager.OnNewDay -= ResetCounts;

    public void SendAllNoti()
    {
        CancelAllNoti();
        SendFullStaminaNoti();
        SendNewDayNoti();
        SendNewRuneNoti();
        SendXHoursNoti(12);
        SendXHoursNoti(24);
        SendXHoursNoti(48);
        SendTournamentGiftNoti();
    }

    public void CancelAllNoti() => Scheduler.CancelAllNotifications();

    [Kept] public void CancelPendingNotificationItem(PendingNotification item) => Scheduler.CancelNotification(item.Id);

    /// <summary>Plans a reminder, unless its title or text is empty, or less than an hour is left until its time.</summary>
    public void SendNotification(string title, string body, DateTime deliveryTime, int? badgeNumber = null, bool reschedule = false,
        string channelId = channelId, string? smallIcon = null, string? largeIcon = null)
    {
        var deliveryUtc = TimeManager.ToMiliseconds(deliveryTime) / 1000.0;
        if (string.IsNullOrEmpty(title) || string.IsNullOrEmpty(body) || deliveryUtc - TimeManager.ToMiliseconds(TimeManager.DeviceLocalNow) / 1000.0 < HourSeconds)
            return;

        Scheduler.ScheduleNotification(new GameNotification(title, body, channelId, deliveryUtc, smallIcon, largeIcon, badgeNumber), reschedule);
    }

    NotificationScheduler Scheduler
    {
        get
        {
            if (!manager.Initialized)
                manager.Initialize(Channel);
            return manager;
        }
    }

    void SendFullStaminaNoti()
    {
        if (!User.IsDataLoaded || BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_CAMPAIGN_ENERGY, 0) is not { } rules)
            return;

        var missing = rules.MaxEnergy - User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN);
        if (missing <= 0 || !TakeTurn(EnergyCountKey, maxNotiStamina))
            return;

        var fullSeconds = User.EnergyUserData.GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN) + rules.TimeIncreaseEnergy * (missing - 1);
        RemindIn(LocalizeKey.LOCAL_NOTI_ENERGY, fullSeconds);
        RemindIn(LocalizeKey.LOCAL_NOTI_ENERGY, fullSeconds + HourSeconds);
    }

    void SendNewDayNoti()
    {
        var tomorrow = TimeManager.EndTimeOfDayLocal.AddHours(MorningHour);
        var today = tomorrow.AddDays(-1);
        var first = TimeManager.DeviceLocalNow < today ? today : tomorrow;
        for (var day = 0; day < NewDayReminders; day++)
            RemindAt(LocalizeKey.LOCAL_NOTI_NEW_DAY, first.AddDays(day));
    }

    void SendNewRuneNoti()
    {
        var openSeconds = User.ShopData.TimeFreeOpenRune - TimeManager.NowInSeconds;
        if (User.IsDataLoaded && openSeconds >= SoonestRuneSeconds && TakeTurn(RuneCountKey, maxFreeRune))
            RemindIn(LocalizeKey.LOCAL_NOTI_OPEN_RUNE, openSeconds);
    }

    void SendXHoursNoti(int hours) => RemindIn($"notification/noti_{hours}h_unopen", hours * HourSeconds);

    /// <summary>Plans reminders of the tournament reward, 1 hour and 7 hours after the season's end, if the player has scored.</summary>
    void SendTournamentGiftNoti()
    {
        if (TournamentService.Instance.Data is not { CanReceive: true, SeasonEndTime: var end })
            return;

        var endSeconds = end - TimeManager.NowInSeconds;
        RemindIn(LocalizeKey.LOCAL_NOTI_TOURNAMENT_REWARD, endSeconds + HourSeconds);
        RemindIn(LocalizeKey.LOCAL_NOTI_TOURNAMENT_REWARD, endSeconds + MorningHour * HourSeconds);
    }

    /// <summary>True if this reminder may be planned once more today, which the call then counts.</summary>
    bool TakeTurn(string countKey, int most)
    {
        var count = User.Daily.CheckNewDay() ? 0 : World.Settings.Get(countKey, 0);
        if (count < most)
            World.Settings.Set(countKey, count + 1);
        return count < most;
    }

    void ResetCounts()
    {
        World.Settings.Delete(EnergyCountKey);
        World.Settings.Delete(RuneCountKey);
    }

    void RemindIn(string key, long seconds) => RemindAt(key, TimeManager.DeviceLocalNow.AddSeconds(seconds));

    void RemindAt(string key, DateTime time) => SendNotification(LockScene.Title, LocalizeUtils.GetText(key), time, smallIcon: "icon_0", largeIcon: "icon_1");
}
