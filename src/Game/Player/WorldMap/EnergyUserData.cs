using Newtonsoft.Json;

namespace Lampway;

/// <summary>What battles cost: each kind is paid from an energy of its own.</summary>
public enum EnergyType { None = -1, CAMPAIGN, TOURNAMENT, DAILY_DUNGEON_TOPAZ, HALLOWEEN, CHRISTMAS, NEWYEAR }

/// <summary>The player's energies. That of the campaign comes back with time, point by point; gifts and purchases know no maximum.</summary>
public class EnergyUserData() : IData(ParseDataKeyConstant.ENERGY_USER_DATA)
{
    [JsonProperty("00")] readonly Dictionary<int, int> _points = [];
    [JsonProperty("01")] readonly Dictionary<int, long> _nextPointSeconds = [];

    /// <summary>How long the campaign waits for each.</summary>
    public static float MinutesAPoint => Rules!.TimeIncreaseEnergy / 60f;

    static EnergyCampaignLocalData? Rules => BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_CAMPAIGN_ENERGY, 0);

    /// <summary>The energy that such an item is; null if it is none of this record's. The tournament's is kept by its server.</summary>
    public static EnergyType? EnergyOf(ItemType type) => type switch
    {
        ItemType.CampaignEnergy or ItemType.Stamina => EnergyType.CAMPAIGN,
        ItemType.DailyDungeonTopazEnergy => EnergyType.DAILY_DUNGEON_TOPAZ,
        _ => FeastKind.WithEnergy(type)?.Energy,
    };

    public int GetEnergy(EnergyType type) => _points.GetValueOrDefault((int)type);

    /// <summary>The caller has the record saved.</summary>
    public void AddEnergy(EnergyType type, int quantity)
    {
        _points[(int)type] = Amounts.Add(GetEnergy(type), quantity);
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }

    /// <summary>By the campaign's maximum.</summary>
    public bool IsEnergyMax(EnergyType type) => GetEnergy(type) >= Rules?.MaxEnergy;

    public long GetNextTimeCalculateEnergy(EnergyType type) => Math.Max(0, _nextPointSeconds.GetValueOrDefault((int)type));

    public void SetNextTimeCalculateEnergy(EnergyType type, long time) => _nextPointSeconds[(int)type] = time;

    /// <summary>Seconds until the next point; negative once it is due.</summary>
    public long GetTimeRemainIncreaseEnergy(EnergyType type) => GetNextTimeCalculateEnergy(type) - Now;

    /// <summary>Minutes until the campaign has so many points.</summary>
    public long GetMinutesUntil(int points)
    {
        var missing = points - GetEnergy(EnergyType.CAMPAIGN);
        var seconds = Math.Max(GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN), 0) + (missing - 1) * Rules!.TimeIncreaseEnergy;
        return (seconds + 59) / 60;   // rounded up
    }

    /// <summary>Gives the campaign the points that are due, up to its maximum, and begins the wait for the next.</summary>
    public void CalculateEnergy()
    {
        const EnergyType Campaign = EnergyType.CAMPAIGN;
        if (Rules is not { } rules)
            return;

        // A wait that is longer than a whole point's stems from a clock that ran ahead, and begins anew.
        var secondsLeft = GetTimeRemainIncreaseEnergy(Campaign);
        if (secondsLeft >= 0 && secondsLeft <= rules.TimeIncreaseEnergy)
            return;

        SetNextTimeCalculateEnergy(Campaign, Now + rules.TimeIncreaseEnergy);
        AddStackSaveData();

        var energy = GetEnergy(Campaign);
        if (secondsLeft < 0 && energy < rules.MaxEnergy)
        {
            var due = (rules.TimeIncreaseEnergy - 1 - secondsLeft) / rules.TimeIncreaseEnergy;   // rounded up
            var points = Amounts.Of(Math.Clamp(energy + due, 0, rules.MaxEnergy) - energy);
            RewardUtils.AddData(new BaseItem(0, points, ItemType.CampaignEnergy), isSaveData: true, AnalyticsConstants.CAMPAIGN);
        }
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
