using Newtonsoft.Json;

namespace Lampway;

/// <summary>What lasts one day, and when that day ends.</summary>
public class Daily() : IData(PlayerPrefsConstants.DAILY_DATA)
{
    [JsonProperty("4")] long _dayEndSeconds;

    // Earlier than the end of today, so a new player's first refresh begins a day too.
    public override void InitData() => _dayEndSeconds = TimeManager.NowInSeconds;

    public override void InsertData(IChildrenData? data)
    {
        if (data is Daily saved)
            _dayEndSeconds = saved._dayEndSeconds;
    }

    /// <summary>Begins one new day, however many were missed. Only the server's time counts: the device's can be set.</summary>
    public override void RefreshData()
    {
        if (!TimeManager.IsSyncedTimeWithServer || !CheckNewDay())
            return;

        Log.Info("[Data] Reset Daily Data");
        RefreshNewDay();
        AddStackSaveData();
        EventManager.NewDay();
    }

    public bool CheckNewDay() => _dayEndSeconds < TimeManager.EndTimeOfDaySeconds;

    /// <summary>The one place where all that lasts a day begins anew.</summary>
    public void RefreshNewDay() => _dayEndSeconds = TimeManager.EndTimeOfDaySeconds;
}
