using Newtonsoft.Json;

namespace Lampway;

/// <summary>What battles cost: each kind is paid from an energy of its own.</summary>
public enum EnergyType { None = -1, CAMPAIGN, TOURNAMENT, DAILY_DUNGEON_TOPAZ, HALLOWEEN, CHRISTMAS, NEWYEAR }

/// <summary>The player's energies. That of the campaign comes back with time, point by point.</summary>
public class EnergyUserData() : IData(ParseDataKeyConstant.ENERGY_USER_DATA)
{
    [JsonProperty("00")] Dictionary<int, int> _points = [];
    [JsonProperty("01")] Dictionary<int, long> _nextPointSeconds = [];

    public override void InsertData(IChildrenData? data)
    {
        if (data is EnergyUserData saved)
            (_points, _nextPointSeconds) = (saved._points, saved._nextPointSeconds);
    }

    public int GetEnergy(EnergyType type) => _points.GetValueOrDefault((int)type);

    /// <summary>Seconds until the next point; negative once it is due.</summary>
    public long GetTimeRemainIncreaseEnergy(EnergyType type) => Math.Max(0, _nextPointSeconds.GetValueOrDefault((int)type)) - TimeManager.NowInSeconds;

    /// <summary>Gives the campaign the points that are due, up to its maximum, and begins the wait for the next.</summary>
    public void CalculateEnergy()
    {
        const EnergyType Campaign = EnergyType.CAMPAIGN;
        var overdueSeconds = -GetTimeRemainIncreaseEnergy(Campaign);
        if (overdueSeconds <= 0 || BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_CAMPAIGN_ENERGY, 0) is not { } rules)
            return;

        var energy = GetEnergy(Campaign);
        var due = (overdueSeconds + rules.TimeIncreaseEnergy - 1) / rules.TimeIncreaseEnergy;   // rounded up
        if (energy < rules.MaxEnergy)
            _points[(int)Campaign] = (int)Math.Clamp(energy + due, 0, rules.MaxEnergy);

        _nextPointSeconds[(int)Campaign] = TimeManager.NowInSeconds + rules.TimeIncreaseEnergy;
        AddStackSaveData();
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
