using Newtonsoft.Json;

namespace Lampway;

/// <summary>Everything that lasts for one day, and when that day ends.</summary>
public class Daily() : IData(PlayerPrefsConstants.DAILY_DATA)
{
    // If a profile doesn't know when the game was first opened, but has won this map, that counts as so many days ago.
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

    /// <summary>The current day, for things that begin today but may end later.</summary>
    public Period Day => new(() => _dayEndSeconds);

    public override void InitData()
    {
        base.InitData();
        _dayEndSeconds = Now;   // before the end of today, so that a new profile begins its first day when it is first refreshed
    }

    /// <summary>Begins one new day if any are due. Needs the server's time, because the player can change the device's.</summary>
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
        base.RefreshData();   // otherwise, what is renewed each day would be missing until the next refresh
        AddStackSaveData();
        World.Current.Guard(this, EventManager.NewDay);
    }

    /// <summary>Resets everything that lasts for one day, in the whole profile.</summary>
    public override void RefreshNewDay()
    {
        _dayEndSeconds = TimeManager.EndTimeOfDaySeconds;
        IsCanReceiveInvest = true;
        base.RefreshNewDay();
        User.EventData.AddStackSaveData();
        foreach (var section in User.Sections.Where(section => section != this))
            section.RefreshNewDay();
    }

    // The caller must save the record.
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

/// <summary>How many more videos the player can watch today for the gifts on the world map.</summary>
public class DailyAds : IChildrenData
{
    [JsonProperty("0")] public int NumberRewardVideo { get; private set; } = ConfigStatics.REWARD_VIDEO_MAX_VIEW;

    public bool IsCanReward => NumberRewardVideo > 0;

    /// <summary>Takes that many videos off the number that is left. The caller must save the record.</summary>
    public void SetNumberRewardVideo(int number) => NumberRewardVideo -= number;

    [Kept] public void ResetNumberRewardVideo() => InitData();

    public override void RefreshNewDay() => InitData();
}

/// <summary>Which hero can be tried out today, and whether the player has claimed that. A round takes two weeks.</summary>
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

    /// <summary>For testers: goes to the next hero, who can then be claimed.</summary>
    [Kept]
    public void SetIncrementDayFakeData()
    {
        DayIndex = NextDay;
        _claims = 0;
    }

    public override void RefreshNewDay() => _claims = 0;
}
