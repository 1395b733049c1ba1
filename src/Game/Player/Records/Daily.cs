using Newtonsoft.Json;

namespace Lampway;

/// <summary>Gifts, limits and the like that are renewed each day, and when the current day ends.</summary>
public class Daily() : IData(PlayerPrefsConstants.DAILY_DATA)
{
    // If a profile doesn't say when the player began, those who have won VeteranMap count as having begun VeteranDays ago, and others as now.
    const int VeteranMap = 9, VeteranDays = 3;

    [JsonProperty("f")] public readonly DailyFacebook Facebook = new();
    [JsonProperty("r")] public readonly RollupData Rollup = new();
    [JsonProperty("b")] public readonly DailyBackupAndRestore BackupRestore = new();
    [JsonProperty("0")] public readonly DailyAds Ads = new();
    [JsonProperty("3")] public readonly DailyTrialHero TrialHero = new();
    [JsonProperty("02")] public readonly DailyDungeonData DailyDungeon = new();

    [JsonProperty("4")] long _dayEndSeconds;
    [JsonProperty("01")] long _firstOpenSeconds;

    [JsonProperty("1")] public bool IsCanReceiveInvest { get; private set; }
    [JsonProperty("2")] public int NumberFreeTournament { get; private set; }

    [Kept] public long TimeFirstOpenGame => _firstOpenSeconds;

    /// <summary>The current day. Take this when something begins that may end after midnight; it then tells whether that day is over.</summary>
    public Period Day => new(() => _dayEndSeconds);

    public override void InitData()
    {
        base.InitData();
        _dayEndSeconds = Now;   // before the end of today, so that a new profile begins its first day when it is first refreshed
    }

    /// <summary>Begins a new day if the last one has ended by the server's time. The player could change the device's.</summary>
    public override void RefreshData()
    {
        PullBack(ref _dayEndSeconds, TimeManager.EndTimeOfDaySeconds);
        if (TimeManager.IsSyncedTimeWithServer && CheckNewDay())
        {
            Log.Info("[Data] Reset Daily Data");
            BeginNewDay();
        }

        NoteFirstOpening();
        base.RefreshData();
    }

    public bool CheckNewDay() => _dayEndSeconds < TimeManager.EndTimeOfDaySeconds;

    /// <summary>Begins a new day, whatever the clock says.</summary>
    public void BeginNewDay()
    {
        RefreshNewDay();
        base.RefreshData();   // before the event, because its listeners show the day's new tickets for the Topaz Mine
        AddStackSaveData();
        World.Current.Guard(this, EventManager.NewDay);
    }

    /// <summary>Begins a new day in all sections: resets daily things, and moves daily plans on by a day. Daily quests renew themselves later.</summary>
    public override void RefreshNewDay()
    {
        _dayEndSeconds = TimeManager.EndTimeOfDaySeconds;
        IsCanReceiveInvest = true;
        base.RefreshNewDay();
        User.EventData.AddStackSaveData();
        foreach (var section in User.Sections.Where(section => section != this))
            section.RefreshNewDay();
    }

    // Sets when the current day ends, in seconds since 1970. The caller must save the record, as after the setters below.
    [Kept] public void SetTimeSeconds(long dayEndSeconds) => _dayEndSeconds = dayEndSeconds;
    [Kept] public void SetTimeFirstOpenGame(long seconds) => _firstOpenSeconds = seconds;
    public void SetCanReceiveInvest(bool canReceive) => IsCanReceiveInvest = canReceive;
    [Kept] public void SetNumberFreeTournament(int number) => NumberFreeTournament = number;

    void NoteFirstOpening()
    {
        PullBack(ref _firstOpenSeconds, Now);
        if (_firstOpenSeconds > 0)
            return;

        _firstOpenSeconds = Now - (User.InfoData.CheckUnlockMap(VeteranMap) ? VeteranDays * LockScene.Instance.TimeOfDaySeconds : 0);
        AddStackSaveData();
    }
}

/// <summary>How many of today's gifts for videos on the world map the player can still get.</summary>
public class DailyAds : IChildrenData
{
    [JsonProperty("0")] public int NumberRewardVideo { get; private set; } = ConfigStatics.REWARD_VIDEO_MAX_VIEW;

    public bool IsCanReward => NumberRewardVideo > 0;

    /// <summary>Takes that many videos off the number that is left. The caller must save the record.</summary>
    public void SetNumberRewardVideo(int number) => NumberRewardVideo -= number;

    [Kept] public void ResetNumberRewardVideo() => InitData();

    public override void RefreshNewDay() => InitData();
}

/// <summary>Not used by the game. Which of 14 trials of heroes comes next, and whether the player claimed one today.</summary>
public class DailyTrialHero : IChildrenData
{
    [JsonProperty("1")] int _claims;

    [JsonProperty("0")] public int DayIndex { get; private set; }

    [Kept] public bool IsReceived => _claims > 0;

    int NextDay => DayIndex + 1 < ConfigStatics.TRIALHERO_MAXDAY ? DayIndex + 1 : 0;

    [Kept] public bool CheckCanReceive() => _claims == 0;

    [Kept] public bool CheckDayCurrent(int dayIndex) => dayIndex == DayIndex;

    [Kept]
    public void SetIncrementDay()
    {
        DayIndex = NextDay;
        _claims++;
        AddStackSaveData();
    }

    /// <summary>Not used. Goes to the next trial, which can then be claimed.</summary>
    [Kept]
    public void SetIncrementDayFakeData()
    {
        DayIndex = NextDay;
        _claims = 0;
    }

    public override void RefreshNewDay() => _claims = 0;
}
