using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's records of the tournament's pass and the limited bundles. A new season doesn't reset them.</summary>
public class OfflineEventData() : IData(PlayerPrefsConstants.EVENT_DATA_OFFLINE)
{
    [JsonProperty("04")] public readonly BattlePassEventData BattlePassEventData = new();
    [JsonProperty("05")] public readonly BundleWeekEventData BundleWeekEventData = new();

    /// <summary>1 if something can be claimed in one of the events that run all year, otherwise 0.</summary>
    public int GetNumberCanReceive() => HasGift(EventType.MemberShip) || HasGift(EventType.BattlePass) || HasGift(EventType.LimitedBundle) ? 1 : 0;

    /// <summary>True if the event is one of those that run all year, is open, and has something to claim.</summary>
    public bool HasGift(EventType type) => EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: false) && type switch
    {
        EventType.MemberShip => User.ShopData.MemebershipData.CanReceive(),
        EventType.BattlePass => BattlePassEventData.CanReceive(),
        EventType.LimitedBundle => BundleWeekEventData.CheckCanClaimFree(),
        _ => false,
    };
}

/// <summary>The player's progress on the tournament's pass. Each step is reached with a certain wave of a tournament battle.</summary>
public class BattlePassEventData : BaseEventItemData, IPass
{
    [JsonProperty] public int wave;                            // the highest tournament wave that the player has reached; 0 is the first, or none
    [JsonProperty("wave_free")] public int waveFree;           // the tournament wave needed for the last step claimed on the free track; 0 if none
    [JsonProperty("wave_premium")] public int wavePremium;

    [JsonProperty("is_premium")] int _isPremium;

    /// <summary>True once the pass has begun, which it does when the player first visits the tournament.</summary>
    [JsonProperty("is_initied")] public bool IsInitied { get; private set; }

    public bool IsPremium => _isPremium > 0;

    public bool FadesRewards => false;

    static IReadOnlyList<BattlePassItemData> Steps => BaseData.Instance.EventData.battlePassItems;

    public override void RefreshData() => IsInitied |= wave != 0;

    public void SetPremium(bool isPremium) => _isPremium = isPremium ? 1 : 0;

    public PassData Pass => BaseData.Instance.EventData.battlePass;

    public int Points => wave;

    public bool IsClaimed(int step, PassTrack track) => LastClaimed(track) >= Steps[step].wave;

    public bool IsNext(int step, PassTrack track) => step == 0 || IsClaimed(step - 1, track);

    public void Note(int step, PassTrack track)
    {
        LastClaimed(track) = Steps[step].wave;
        AddStackSaveData();
    }

    public string SourceOf(PassTrack track) => track == PassTrack.Free ? "battle_pass" : "battle_pass_premium";

    ref int LastClaimed(PassTrack track) => ref track == PassTrack.Free ? ref waveFree : ref wavePremium;

    public bool CanReceive() => this.HasDue();

    [Kept] public bool IsRecevedAll() => IsPremium && waveFree >= wave && wavePremium >= wave && Steps.All(step => wave >= step.wave);

    /// <summary>Starts the pass at the player's first visit to the tournament. Later seasons don't reset it.</summary>
    /// <param name="season">Only for the log.</param>
    public void ResetData(int season)
    {
        Log.Info($"[BattlePass] Reset data season: {season}");
        IsInitied = true;
        wave = 0;
        waveFree = 0;
        wavePremium = 0;
        AddStackSaveData();
    }
}

/// <summary>Counts how often each limited bundle was taken in the current day, week or month. The keys are the bundles' image ids.</summary>
public class BundleWeekEventData : BaseEventItemData, IPurchaseCounter
{
    const int DaysOfWeek = 7;

    [JsonProperty("bundle")] public readonly Dictionary<int, int> Map = [];

    // When the current day, week and month end, in seconds since 1970
    [JsonProperty("time_reset_daily")] public long time_daily;
    [JsonProperty("time_reset_weekly")] public long time_weekly;
    [JsonProperty("time_reset_monthly")] public long time_monthly;

    static EventScriptableObject Events => BaseData.Instance.EventData;

    public int GetNumberPuchased(int key) => Map.GetValueOrDefault(key);

    /// <summary>Counts a purchase of this bundle in its day, week or month. The caller must save the record.</summary>
    public void AddNumberPuchased(int key) => Map[key] = Amounts.Add(GetNumberPuchased(key), 1);

    /// <summary>When the day, week or month ends in which this bundle is counted, in seconds since 1970.</summary>
    public long EndOfPeriod(int key) => key < LimitedBundleData.FirstWeeklyId ? time_daily : key < LimitedBundleData.FirstMonthlyId ? time_weekly : time_monthly;

    /// <summary>Resets the counts of each day, week or month that has ended by the server's clock.</summary>
    public void CalculateData()
    {
        var today = TimeManager.Now;
        Renew(ref time_daily, daysLeft: 0, ResetDaily);
        Renew(ref time_weekly, DaysOfWeek - (int)today.DayOfWeek, ResetWeekly);
        Renew(ref time_monthly, DateTime.DaysInMonth(today.Year, today.Month) - today.Day, ResetMonthly);
    }

    public void ResetDaily() => Forget(id => id < LimitedBundleData.FirstWeeklyId);
    public void ResetWeekly() => Forget(id => id is >= LimitedBundleData.FirstWeeklyId and < LimitedBundleData.FirstMonthlyId);
    public void ResetMonthly() => Forget(id => id >= LimitedBundleData.FirstMonthlyId);

    [Kept]
    public void ResetData()
    {
        Map.Clear();
        time_daily = time_weekly = time_monthly = 0;
    }

    public bool CheckCanClaimDaily() => HasFreeLeft(Events.GetBundleDaily());
    public bool CheckCanClaimWeekly() => HasFreeLeft(Events.GetBundleWeekly());
    public bool CheckCanClaimMonthly() => HasFreeLeft(Events.GetBundleMonthly());
    public bool CheckCanClaimFree() => CheckCanClaimDaily() || CheckCanClaimWeekly() || CheckCanClaimMonthly();

    void Renew(ref long endSeconds, int daysLeft, Action reset)
    {
        if (BeginsPeriod(ref endSeconds, TimeManager.EndTimeOfDaySeconds + daysLeft * LockScene.Instance.TimeOfDaySeconds))
            reset();
    }

    void Forget(Func<int, bool> which) => Map.Keys.Where(which).ToList().ForEach(id => Map.Remove(id));

    bool HasFreeLeft(IEnumerable<ShopItemData> bundles) => bundles.FirstOrDefault(bundle => bundle.CanBuyFree()) is { } free && !new PurchaseLimit(free, this).IsReached;
}
