using Newtonsoft.Json;

namespace Lampway;

/// <summary>What lasts one day, and when that day ends.</summary>
public class Daily() : IData(PlayerPrefsConstants.DAILY_DATA)
{
    // A profile that has no first day noted counts as that old, once it has won this map.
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

    /// <summary>The present day, for what begins in it.</summary>
    public Period Day => new(() => _dayEndSeconds);

    public override void InitData()
    {
        base.InitData();
        _dayEndSeconds = Now;   // earlier than the end of today, so a new player's first refresh begins a day too
    }

    /// <summary>Begins one new day, however many were missed. Only the server's time counts: the device's can be set.</summary>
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

    /// <summary>Whatever the clock says.</summary>
    public void BeginNewDay()
    {
        RefreshNewDay();
        base.RefreshData();   // what comes once a day is there before anybody looks for it
        AddStackSaveData();
        World.Current.Guard(this, EventManager.NewDay);
    }

    /// <summary>With all that lasts a day in the whole profile.</summary>
    public override void RefreshNewDay()
    {
        _dayEndSeconds = TimeManager.EndTimeOfDaySeconds;
        IsCanReceiveInvest = true;
        base.RefreshNewDay();
        User.EventData.AddStackSaveData();
        foreach (var section in User.Sections.Where(section => section != this))
            section.RefreshNewDay();
    }

    // The caller has the record saved.
    [Kept] public void SetTimeSeconds(long dayEndSeconds) => _dayEndSeconds = dayEndSeconds;
    [Kept] public void SetTimeFirstOpenGame(long seconds) => _firstOpenSeconds = seconds;
    [Kept] public void SetCanReceiveInvest(bool canReceive) => IsCanReceiveInvest = canReceive;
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

/// <summary>How many videos the player may still watch today for the world map's gifts.</summary>
public class DailyAds : IChildrenData
{
    [JsonProperty("0")] public int NumberRewardVideo { get; private set; } = ConfigStatics.REWARD_VIDEO_MAX_VIEW;

    public bool IsCanReward => NumberRewardVideo > 0;

    /// <summary>So many have been watched. The caller has the day saved.</summary>
    public void SetNumberRewardVideo(int number) => NumberRewardVideo -= number;

    [Kept] public void ResetNumberRewardVideo() => InitData();

    public override void RefreshNewDay() => InitData();
}

/// <summary>Which hero of a fortnight's round is on trial, and whether he was claimed today.</summary>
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

    /// <summary>For testers: the next hero, unclaimed.</summary>
    [Kept]
    public void SetIncrementDayFakeData()
    {
        DayIndex = NextDay;
        _claims = 0;
    }

    public override void RefreshNewDay() => _claims = 0;
}
