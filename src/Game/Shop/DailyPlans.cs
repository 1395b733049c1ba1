using Newtonsoft.Json;

namespace Lampway;

/// <summary>Something bought that pays day by day. Its days count on with the player's, so those that he misses aren't lost.</summary>
public abstract class DailyPlanData : IChildrenData
{
    [JsonProperty("0")] public int currentDay;   // the day of the purchase is 1; 0 without one
    [JsonProperty("1")] public List<int> listDayClaimed = [];

    [JsonProperty] public int CurrentDay { get => currentDay; set => currentDay = value; }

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

    /// <summary>True once for each day: the caller then grants its gift.</summary>
    public bool AddDayClaim(int day)
    {
        if (CheckDayClaimed(day))
            return false;

        listDayClaimed.Add(day);
        AddStackSaveData();
        return true;
    }

    public void ResetListDayClaimed() => listDayClaimed.Clear();
}

/// <summary>A savings plan.</summary>
public class InvestData : DailyPlanData
{
    public bool CheckInvestOpen() => currentDay > 0;

    public bool CheckCanClaim() => listDayClaimed.Count < currentDay;
}

/// <summary>The player's membership, which ends after its days.</summary>
public class MemebershipData : DailyPlanData
{
    static int Days => BaseData.Instance.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)?.dayBonus ?? int.MaxValue;

    public override void RefreshNewDay()
    {
        base.RefreshNewDay();
        if (currentDay > Days)
            InitData();
    }

    public bool CheckMembershipOpen() => currentDay > 0;

    public bool CanReceive() => CheckMembershipOpen() && !CheckDayClaimed(currentDay);

    /// <summary>Seconds until it ends.</summary>
    public long GetTimeRemain() => TimeManager.GetEndTimeOfDaySecondsRemain() + LockScene.Instance.TimeOfDaySeconds * (Days - currentDay);
}
