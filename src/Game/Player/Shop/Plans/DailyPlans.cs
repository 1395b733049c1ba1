using Newtonsoft.Json;

namespace Lampway;

/// <summary>Something bought that pays day by day. Its days count on with the player's, so those that he misses aren't lost.</summary>
public abstract class DailyPlanData : IChildrenData
{
    [JsonProperty("0")] public int currentDay;   // the day of the purchase is 1; 0 without one
    [JsonProperty("1")] public List<int> listDayClaimed = [];

    [JsonProperty] public int CurrentDay { get => currentDay; set => currentDay = value; }

    /// <summary>How many it lasts.</summary>
    protected abstract int Days { get; }

    /// <summary>Those of its days that have come.</summary>
    protected int DaysCome => Math.Min(currentDay, Days);

    /// <summary>The purchase: its first day, with nothing claimed.</summary>
    public void Begin()
    {
        currentDay = 1;
        ResetListDayClaimed();
        AddStackSaveData();
    }

    public override void RefreshNewDay()
    {
        if (currentDay > 0)
            currentDay = Amounts.Add(currentDay, 1);
    }

    public bool CheckDayClaimed(int day) => listDayClaimed.Contains(day);

    /// <summary>That day has come, and its gift waits.</summary>
    public bool CheckCanClaim(int day) => day > 0 && day <= DaysCome && !CheckDayClaimed(day);

    /// <summary>True once for each day that has come: the caller then grants its gift.</summary>
    public virtual bool AddDayClaim(int day)
    {
        if (!CheckCanClaim(day))
            return false;

        listDayClaimed.Add(day);
        AddStackSaveData();
        return true;
    }

    public void ResetListDayClaimed() => listDayClaimed.Clear();
}

/// <summary>A savings plan. It runs until all its days are claimed, however long that takes, and can then be bought again.</summary>
public class InvestData : DailyPlanData
{
    public InvestItemData Plan => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).OfType<InvestItemData>().First(plan => plan.Progress == this);

    protected override int Days => Plan.DayNumberReceive;

    public bool CheckInvestOpen() => currentDay > 0;

    public bool CheckCanClaim() => Enumerable.Range(1, DaysCome).Any(CheckCanClaim);

    public override bool AddDayClaim(int day)
    {
        if (!base.AddDayClaim(day))
            return false;

        if (Enumerable.Range(1, Days).All(CheckDayClaimed))
            InitData();
        return true;
    }
}

/// <summary>The player's membership, which ends after its days.</summary>
public class MemebershipData : DailyPlanData
{
    [JsonProperty("2", DefaultValueHandling = DefaultValueHandling.Ignore)] int _moreDays;   // paid for while it ran

    protected override int Days => Amounts.Add(DaysOfOne, _moreDays);

    static int DaysOfOne => BaseData.Instance.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)?.dayBonus ?? int.MaxValue;

    /// <summary>The purchase. A late payment may find that another runs already: then that lasts so much longer.</summary>
    public void BeginOrExtend()
    {
        var firstDay = CheckMembershipOpen() ? Amounts.Add(Days, 1) : 1;
        if (firstDay == 1)
            Begin();
        else
            _moreDays = Amounts.Add(_moreDays, DaysOfOne);
        listDayClaimed.Add(firstDay);   // what it pays comes with the purchase
        AddStackSaveData();
    }

    public override void RefreshNewDay()
    {
        base.RefreshNewDay();
        if (currentDay <= Days)
            return;

        InitData();
        BaseData.Instance.UpdateCacheHero();   // heroes lose what it gave them
    }

    public bool CheckMembershipOpen() => currentDay > 0;

    public bool CanReceive() => CheckMembershipOpen() && !CheckDayClaimed(currentDay);

    /// <summary>Seconds until it ends.</summary>
    public long GetTimeRemain() => TimeManager.GetEndTimeOfDaySecondsRemain() + LockScene.Instance.TimeOfDaySeconds * (Days - currentDay);
}
