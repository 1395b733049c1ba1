using Newtonsoft.Json;

namespace Lampway;

/// <summary>The record of something that pays each day after the player has bought it. Only days on which they play count.</summary>
public abstract class DailyPlanData : IChildrenData
{
    [JsonProperty("0")] public int currentDay;   // the plan's current day, from 1; 0 if the player has no such plan now
    [JsonProperty("1")] public List<int> listDayClaimed = [];

    [JsonProperty] public int CurrentDay { get => currentDay; set => currentDay = value; }

    /// <summary>On how many days the plan pays.</summary>
    protected abstract int Days { get; }

    /// <summary>How many of the plan's days have begun.</summary>
    protected int DaysCome => Math.Min(currentDay, Days);

    /// <summary>Starts the plan: today is its first day, and nothing is claimed.</summary>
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

    /// <summary>True if that day of the plan (from 1) has begun and its gift hasn't been claimed.</summary>
    public bool CheckCanClaim(int day) => day > 0 && day <= DaysCome && !CheckDayClaimed(day);

    /// <summary>Marks a day (from 1) as claimed. Returns true only once for each day that has begun; the caller then grants its gift.</summary>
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

/// <summary>The record of a savings plan. The plan ends when all its days have been claimed, and can then be bought again.</summary>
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

/// <summary>The player's membership. It ends after its last day, whether or not everything was claimed.</summary>
public class MemebershipData : DailyPlanData
{
    [JsonProperty("2", DefaultValueHandling = DefaultValueHandling.Ignore)] int _moreDays;   // the days that were added by purchases during a membership

    protected override int Days => Amounts.Add(DaysOfOne, _moreDays);

    static int DaysOfOne => BaseData.Instance.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)?.dayBonus ?? int.MaxValue;

    /// <summary>Starts the membership after a purchase. If one is still running, because a payment arrived late, it is extended instead.</summary>
    public void BeginOrExtend()
    {
        var firstDay = CheckMembershipOpen() ? Amounts.Add(Days, 1) : 1;
        if (firstDay == 1)
            Begin();
        else
            _moreDays = Amounts.Add(_moreDays, DaysOfOne);
        listDayClaimed.Add(firstDay);   // the first day's gift comes with the purchase
        AddStackSaveData();
    }

    public override void RefreshNewDay()
    {
        base.RefreshNewDay();
        if (currentDay <= Days)
            return;

        InitData();
        BaseData.Instance.UpdateCacheHero();   // heroes lose the membership's bonus
    }

    public bool CheckMembershipOpen() => currentDay > 0;

    public bool CanReceive() => CheckMembershipOpen() && !CheckDayClaimed(currentDay);

    /// <summary>How many seconds the membership still lasts if the player plays every day.</summary>
    public long GetTimeRemain() => TimeManager.GetEndTimeOfDaySecondsRemain() + LockScene.Instance.TimeOfDaySeconds * (Days - currentDay);
}
